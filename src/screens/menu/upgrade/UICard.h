// One level of a kind of card. A locked one shows its prices when it is tapped, and breaks open when it is paid.
#pragma once

#include "engine/scene/Component.h"

class Picture;
class PriceButtons;
class Text;
struct CardInfo;

class UICard : public Component
{
public:
    void Setup(const CardInfo& kind, int level);
    void OnExtendAndCollapseCard();

    void OnEnable() override; // closed again
    void Describe(Fields& fields) override;

private:
    void Extend(bool extended);
    void OnUnlock();
    Routine BreakLock(); // and celebrates

    const CardInfo* m_Kind = nullptr;
    int m_Level = 1;
    bool IsUnlock = false, IsExtended = false;

    Ref<Picture> ImgIcon;
    Ref<Text> TxtInfo, m_TxtCardLevel;
    // The VIP rank that brings this kind as a gift. They stand beside the lock.
    Ref<Picture> VipRequire;
    Ref<Text> m_TxtRequiredVip;
    Ref<Object> m_LockedImage, m_BrokenLock, m_UnlockEffect;
    Ref<PriceButtons> m_Price;
};
