#include "screens/online/PhotonPlayerUI.h"

#include "config/GameText.h"
#include "engine/core/Text.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "platform/FlagManager.h"
#include "profile/PhotonPlayerExtension.h"
#include "screens/online/RankBadge.h"

REGISTER_COMPONENT(PhotonPlayerUI);

void PhotonPlayerUI::Describe(Fields& fields)
{
    fields("Waiting", m_Waiting)("Player", m_Player)("RankIcon", m_RankIcon)("Flag", m_Flag);
    fields("PhotonUserName", m_PhotonUserName)("WinRate", m_WinRate);
}

void PhotonPlayerUI::Fill(const PhotonPlayerData& player)
{
    constexpr int kWinRate = 1426;
    m_Waiting->SetActive(false);
    m_Player->SetActive(true);
    m_RankIcon->Show(player.rank_icon_id + 1);
    m_PhotonUserName->m_Text = PhotonPlayerExtension::ShownName(player.pvp_name);
    m_WinRate->m_Text = FillIn(GameText(kWinRate), {std::to_string(player.win_rate)});
    m_Flag->m_Sprite = FlagManager::Instance().GetCountryFlag(player.countryCode);
    m_Flag->GetObject().SetActive(static_cast<bool>(m_Flag->m_Sprite));
}

void PhotonPlayerUI::Clear()
{
    m_Waiting->SetActive(true);
    m_Player->SetActive(false);
}
