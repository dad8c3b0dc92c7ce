// Tells what the player has just received. It goes by itself.
#pragma once

#include "engine/draw/Sprite.h"
#include "screens/menu/common/ScalingPopup.h"

class Picture;
class Text;

class PopupRewards : public ScalingPopup
{
public:
    // Before it is shown.
    void SetupRewardGold(int gold);
    void SetupRewardGem(int gems);
    void SetupRewardItem(SpriteRef sprite, int amount);

    void OnStartOpen() override;
    void OnClose() override;                // not while it appears
    void Describe(Fields& fields) override; // the names below without _

private:
    void ShowAmount(float amount);
    Ref<Picture> _ImageGem;
    Ref<Text> _txtInfo;
    int m_Amount = 0;
    bool _IsEnableClose = false;
};
