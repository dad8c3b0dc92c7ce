#include "screens/online/RankingBoard.h"

#include "config/GameText.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "match/GameManager.h"
#include "platform/FlagManager.h"
#include "platform/ads/AdsController.h"
#include "profile/FirebaseDB.h"
#include "screens/online/DuelStanding.h"
#include "screens/online/RankingRow.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(PopupRankingBoard);
REGISTER_COMPONENT(PopupGameRankingBoard);
REGISTER_COMPONENT(PopupBossRank);

namespace {
enum OwnText
{
    AHEAD_OF = 312,
    OF_PILOTS = 365,
    YOUR_PLACE = 366,
    NOT_RANKED = 367
};

std::string CountryOf(int list)
{
    return list == 0 ? FlagManager::Instance().GetMyContryCode() : FirebaseDB::ALL_COUNTRIES;
}
} // namespace

void RankingBoard::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("Rows", m_Rows)("Row", m_Row)("Empty", m_Empty)("OwnRow", m_OwnRow)("First", m_First);
    fields.Operation<&RankingBoard::Setup>("Setup", this);
    fields.Operation<&RankingBoard::ShowList>("ShowList", this);
}

void RankingBoard::Setup()
{
    Open(*m_First, 0);
}

void RankingBoard::Open(Toggle& tab, int list)
{
    if (tab.IsOn())
        ShowList(list);
    else
        tab.Set(true); // which shows it
}

void RankingBoard::ShowList(int list)
{
    m_List = list;
    Fill({});
    Load(list, [board = Ref<RankingBoard>(this), list](std::vector<RankingEntry> players) {
        if (board && board->m_List == list) // he may have left, or turned to the other tab
            board->Show(list, std::move(players));
    });
}

void RankingBoard::Show(int, std::vector<RankingEntry> players)
{
    Fill(std::move(players));
}

void RankingBoard::Fill(std::vector<RankingEntry> entries)
{
    std::ranges::stable_sort(entries, std::greater{},
                             [](const RankingEntry& entry) { return std::pair(entry.value, entry.next); });
    const RankingEntry own = Own();
    m_Highest = entries.empty() ? 0 : entries.front().value;
    m_Place = 0;
    int place = 0;
    FillRows(*m_Rows, *m_Row, entries, [&](Object& row, const RankingEntry& entry) {
        row.Get<RankingRow>()->Setup(++place, entry);
        if (entry.id == own.id)
            m_Place = place;
    });
    m_Empty->SetActive(entries.empty());
    m_OwnRow->Setup(m_Place, own);
}

// --- Online duels.

void PopupRankingBoard::Describe(Fields& fields)
{
    RankingBoard::Describe(fields);
    fields("Standing", m_Standing)("PvPTopRankText", PvPTopRankText);
}

void PopupRankingBoard::Load(int list, const Answer& answer)
{
    m_Standing->Show();
    PvPTopRankText->m_Text = ""; // it was about the other list
    FirebaseDB::GetRankingData(list == 0 ? FirebaseDB::League() : FirebaseDB::ALL_LEAGUES, answer);
}

void PopupRankingBoard::Show(int, std::vector<RankingEntry> players)
{
    const std::string count = std::to_string(players.size());
    Log::Info("User data count = " + count);
    Log::Info("Count " + count);
    Fill(std::move(players));
    PvPTopRankText->m_Text = Comparison();
}

std::string PopupRankingBoard::Comparison() const
{
    if (Place() > 0)
        return GameText(YOUR_PLACE) + " " + std::to_string(Place());
    const auto points = static_cast<double>(Own().value), all = points + static_cast<double>(Highest());
    if (all <= 0.)
        return GameText(NOT_RANKED);
    const double share = std::nearbyint(points / all * 10000.) / 100.; // percent
    return GameText(AHEAD_OF) + " " + ToText(share) + "% " + GameText(OF_PILOTS);
}

RankingEntry PopupRankingBoard::Own() const
{
    return FirebaseDB::OwnDuelEntry();
}

// --- The campaign.

void PopupGameRankingBoard::Describe(Fields& fields)
{
    RankingBoard::Describe(fields);
    fields("NationTitleImage", NationTitleImage)("NationTitleText", NationTitleText)("Second", m_Second);
}

void PopupGameRankingBoard::Setup()
{
    AdsController::HideFloatAd();
    Open(*m_Second, 1);
}

void PopupGameRankingBoard::Load(int list, const Answer& answer)
{
    constexpr int kYourCountry = 1461;
    const FlagManager& countries = FlagManager::Instance();
    NationTitleImage->m_Sprite = countries.GetMyContryFlag();
    const bool isKnown = static_cast<bool>(NationTitleImage->m_Sprite);
    NationTitleImage->GetObject().SetActive(isKnown);
    constexpr float kBesideFlag = 44.f;
    NationTitleText->GetObject().MakeLayout().SetAnchoredPosition({isKnown ? kBesideFlag : 0.f, 0.f});
    NationTitleText->m_Text = isKnown ? countries.GetMyContryName() : GameText(kYourCountry);
    FirebaseDB::GetGameRankingData(CountryOf(list), answer);
}

void PopupGameRankingBoard::Show(int list, std::vector<RankingEntry> players)
{
    Log::Info(players.empty() ? "Connection error" : "User data count = " + std::to_string(players.size()));
    const std::string country = CountryOf(list);
    std::erase_if(players, [&](const RankingEntry& player) { return !IsListed(player, country); });
    Fill(std::move(players));
}

bool PopupGameRankingBoard::IsListed(const RankingEntry& player, const std::string& country)
{
    constexpr std::size_t kShortestId = 5;                    // "-1" stands for no account,
    constexpr const char* kNoName = "Need to login Facebook"; // and this for no name
    return (country == FirebaseDB::ALL_COUNTRIES || player.countryCode == country) &&
           player.id.size() >= kShortestId && !player.name.empty() && player.name != kNoName;
}

RankingEntry PopupGameRankingBoard::Own() const
{
    return FirebaseDB::OwnGameEntry();
}

// --- The boss event.

void PopupBossRank::Load(int, const Answer& answer)
{
    FirebaseDB::GetBossDamageRankData(answer);
}

RankingEntry PopupBossRank::Own() const
{
    return FirebaseDB::OwnBossEntry(Game().m_bossEventPointPerEvent);
}
