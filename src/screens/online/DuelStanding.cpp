#include "screens/online/DuelStanding.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/ui/Text.h"
#include "framework/widgets/UIProgressBar.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"
#include "screens/online/RankBadge.h"

REGISTER_COMPONENT(DuelStanding);

void DuelStanding::Describe(Fields& fields)
{
    fields("IconRank", IconRank)("PvPNameText", PvPNameText)("PvPWinrateText", PvPWinrateText);
    fields("PvPPointText", PvPPointText)("TextCurrentRankLevel", m_TextCurrentRankLevel);
    fields("TextCurrentProgres", m_TextCurrentProgres)("RankProgressBar", m_RankProgressBar);
}

void DuelStanding::Show()
{
    enum OwnText
    {
        RANK = 255,
        POINTS = 319
    };
    const PhotonPlayerData& player = ProfileManager::Instance->playerData;
    const PlayerProfile& profile = Profile();
    PvPNameText->m_Text = PhotonPlayerExtension::ShownName(player.pvp_name);
    PvPWinrateText->m_Text = GameText(TextId::WIN_RATE) + " : " + std::to_string(player.win_rate) + "%";
    PvPPointText->m_Text = GameText(POINTS) + " : " + std::to_string(player.pvp_point);
    IconRank->Show(player.pvp_level);
    m_TextCurrentRankLevel->m_Text = GameText(RANK) + " " + std::to_string(profile.m_pvp_level);
    const bool isHighest = profile.GetProgressRank() >= 1.f;
    m_RankProgressBar->SetProgress(profile.GetProgressRank());
    m_TextCurrentProgres->m_Text =
        isHighest ? std::to_string(profile.m_pvp_point) : profile.GetProgressRankString();
}
