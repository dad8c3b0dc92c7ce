#include "shop/UIVipProgress.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/widgets/UIProgressBar.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(UIVipProgress);

void UIVipProgress::Describe(Fields& fields)
{
    fields("VipImage", _VipImage)("LabelDesc", _LabelDesc)("ProgressBar", _ProgressBar);
    fields.Operation<&UIVipProgress::OnOpenVip>("OnOpenVip", this);
}

void UIVipProgress::Setup()
{
    constexpr int kMoreText = 719, kHighestText = 726, kMaxText = 1173;
    const GameData& data = *GameData::Instance;
    const PlayerProfile& player = Profile();
    const int rank = player.GetVipRank(), points = player.m_VipPoint;
    _VipImage->m_Sprite = Sprites::Find("vip_" + std::to_string(std::max(rank, 1)));
    const VipPackage *reached = data.GetVipPackageByRank(rank), *next = data.GetVipPackageByRank(rank + 1);
    if (!next) {
        _LabelDesc->m_Text = GameText(kHighestText);
        _ProgressBar->SetProgress(1.f);
        _ProgressBar->SetTextProgress(GameText(kMaxText));
        return;
    }
    const int from = reached ? reached->requiredVipPoint : 0, to = next->requiredVipPoint;
    _LabelDesc->m_Text = FillIn(GameText(kMoreText), {std::to_string(to - points), std::to_string(rank + 1)});
    const int earned = points - from, needed = to - from;
    _ProgressBar->SetProgress(static_cast<float>(earned) / static_cast<float>(needed));
    _ProgressBar->SetTextProgress(std::to_string(earned * 100 / needed) + "/100");
}

void UIVipProgress::OnOpenVip()
{
    GUIManager::Instance->OpenUIPopup(UIID::VIP_RANK, false);
}
