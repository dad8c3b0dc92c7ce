// Keys and counts for the game's developers.
#include "config/ItemInfo.h"
#include "engine/app/Input.h"
#include "engine/core/Log.h"
#include "engine/ui/InputField.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "platform/PhotonNetworkManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

namespace {
// What so many draws give in all, by kind, on the log.
template <class Package>
void CountDraws(const std::vector<Package>& packages)
{
    constexpr int kDraws = 3000;
    ChanceTable<ItemPackage> table;
    for (const Package& package : packages)
        table.AddItem(package.item, static_cast<int>(package.chance));
    std::vector<std::pair<Item, int>> sums; // in the order in which they first came
    for (int i = 0; i < kDraws; ++i) {
        ItemPackage line = table.GetRandomItem();
        auto sum =
            std::find_if(sums.begin(), sums.end(), [&](const auto& s) { return s.first == line.item; });
        if (sum == sums.end())
            sum = sums.insert(sums.end(), {line.item, 0});
        sum->second += line.GetAmount();
    }
    std::string lines;
    for (const auto& [item, sum] : sums)
        lines += std::string(NameOf(item)) + " : " + std::to_string(sum) + "\n";
    Log::Info(lines);
}
} // namespace

void GameManager::ReadDeveloperKeys()
{
    if ((IsInGodMode() || m_IsTestingDevice) && !InputField::Focused())
        OnCheating();
}

void GameManager::OnCheating()
{
    for (const Key key : {Key::Q, Key::W, Key::L})
        if (Input::WentDown(key))
            CheatWithShip(key);
    if (Input::WentDown(Key::Space)) {
        const bool online = Rules().IsAgainstOthers();
        online ? CheatWithShip(Key::Space) : Win();
        Log::Info(online ? "Force lose" : "Force win");
    }
    if (Input::WentDown(Key::Backspace))
        PhotonNetworkManager::RaiseEvent(PhotonNetworkManager::START_GAME, "start-game", Receivers::ALL);
    if (Input::WentDown(Key::G))
        ProfileManager::Instance->AddGold(1000, CURRENCY_CHANNEL::LEVEL, true);
    if (Input::WentDown(Key::Keypad7))
        GetFriends(
            10, true, [this](const auto& friends) { OnGetFriendSuccess(friends); }, &OnGetFriendFail);
}

void GameManager::CheatWithShip(Key key)
{
    Fighter* ship = m_Player ? m_Player->m_Fighter.Get() : nullptr;
    if (!ship)
        return;
    if (key == Key::Q || key == Key::W)
        ship->Show(key == Key::W);
    else if (key == Key::L)
        ship->Dead();
    else
        ship->OnStartDead();
}

void GameManager::TestBox()
{
    CountDraws(m_GameData.GetNormalBoxRewardPackages());
}

void GameManager::TestSpin()
{
    CountDraws(m_GameData.GetSpinePackages());
}

void GameManager::Counting()
{
    int sum = 20;
    for (int n = 1; n < 100; ++n) {
        sum += (n - 1) * (10 + 10 * ((n - 1) / 10));
        Log::Info(std::to_string(sum));
    }
}
