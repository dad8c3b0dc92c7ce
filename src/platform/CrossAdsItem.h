// A row in the list of the makers' other games. A tap opens the game's web page.
#pragma once

#include "engine/scene/Component.h"
#include "platform/CrossAdsConfig.h"

class Picture;
class Text;

class CrossAdsItem : public Component
{
public:
    void SetAdapter(const AdsItem& adsItem); // which outlives the row
    void OnButtonClick();

    void OnFrame() override; // its icon may still be on its way
    void Describe(Fields& fields) override;

private:
    const AdsItem* m_Item = nullptr;
    Ref<Picture> icon;
    Ref<Text> title, description;
};
