// A player of the campaign, from his first flight on: does it hold him for weeks without stopping him for good? He plays so many
// minutes a day, takes what the day gives, flies the next level with a hand of his own, and spends his gold like a sensible
// person: always on the weakest of the three parts that he flies with. He buys nothing and watches no videos.
#include "Drive.h"
#include "Pilot.h"
#include "config/GameData.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/scene/GameTime.h"
#include "levels/CampaignLevels.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"
#include "progress/DailyQuestManager.h"
#include "progress/MainQuestManager.h"

#include <algorithm>
#include <array>
#include <cstdio>

namespace {
constexpr Reflexes kEveryday{7.5f, 9.f, 17, 12};
constexpr float kBetweenFlights = 25.f; // seconds in the menus
constexpr std::array kKinds{PartType::MAIN, PartType::SUB, PartType::COREPOWER};

ProfileManager& Manager()
{
    return *ProfileManager::Instance;
}
PlayerProfile& Player()
{
    return Manager().GetMyProfile();
}

class Career
{
public:
    Career(Drive& drive, const Reflexes& hand, float minutesADay)
        : m_Drive(drive), m_Hand(hand), m_Minutes(minutesADay)
    {
    }

    void Live(int days)
    {
        for (m_Day = 1; m_Day <= days && !IsDone(); ++m_Day) {
            Clock::Set(m_Morning.AddDays(m_Day - 1));
            TakeTheDaysGifts();
            for (m_Played = 0.f; m_Played < m_Minutes * 60.f && !IsDone();)
                FlyNextLevel();
        }
        std::printf(
            "%s after %d days: level %d of %d passed, %d flights, %d lost; parts at %d, %d, %d; %d gold\n",
            IsDone() ? "through" : "not through", m_Day - 1, Player().m_IndexLevelPass,
            CampaignLevels::Last(), m_Flights, m_Lost, LevelOf(PartType::MAIN), LevelOf(PartType::SUB),
            LevelOf(PartType::COREPOWER), Player().GetGold());
    }

private:
    static bool IsDone() { return Player().m_IndexLevelPass >= CampaignLevels::Last(); }
    static int LevelOf(PartType type) { return Player().GetCurrentPartLevel(type); }

    void TakeTheDaysGifts()
    {
        PlayerProfile& player = Player();
        player.AddLife(player.GetMaxLife());
        const auto& gifts = GameData::Instance->GetDailyGift();
        DailyGiftPack gift = gifts[player.m_DailyGiftIndex % gifts.size()];
        for (ItemPackage& line : gift.items)
            Manager().ProcessItemPack(line, PACK_SOURCE::ONLINE, true, 0);
        player.OnClaimDailyGift(Clock::Now());
        Manager().DailyQuestManager().JudgeDailyQuest();
    }

    void FlyNextLevel()
    {
        const int level = Player().m_IndexLevelPass + 1;
        Player().SetPlayMode(PlayMode::PM_CAMPAIGN);
        Player().SetSelectedLevel(level);
        Player().SetCurrentGameMode(GameMode::NORMAL);
        Open(Game().Rules().SceneName());
        m_Drive.Run(0.3f); // it begins with a pause
        const bool won = Fly();
        m_Played += Game().GetInStageTime() + kBetweenFlights;
        ++m_Flights;
        ++m_Tries;
        m_Lost += !won;
        // The result pays as it opens.
        m_Drive.RunUntil([this] { return m_Drive.Find("PopupResult") != nullptr; }, 20.f);
        m_Drive.Run(1.f);
        Open("MainMenu");
        Collect();
        Upgrade();
        if (won) {
            std::printf("day %d: level %d at the %s try with %.0f %% left; parts at %d, %d, %d; %d gold so far\n",
                        m_Day, level, Nth(m_Tries).c_str(), m_Left, LevelOf(PartType::MAIN),
                        LevelOf(PartType::SUB), LevelOf(PartType::COREPOWER), m_Spent + Player().GetGold());
            m_Tries = 0;
        }
        std::fflush(stdout);
    }

    static std::string Nth(int number)
    {
        return std::to_string(number) + (number == 1 ? "st" : number == 2 ? "nd" : number == 3 ? "rd" : "th");
    }

    void Open(const std::string& scene)
    {
        Game().ChangeScene(scene);
        m_Drive.RunUntil([] { return !Game().IsChangingScene(); }, 15.f);
    }

    bool Fly()
    {
        Fighter& ship = *Game().GetPlayer()->m_Fighter;
        ship.SetControlMode(ControlMode::TOUCH);
        Pilot pilot(m_Hand);
        Input::PressPointer();
        m_Drive.RunUntil(
            [&] {
                if (!Game().IsGoodToPause())
                    return true;
                pilot.Steer(ship);
                m_Left = ship.GetCurrentHpPercentage();
                return false;
            },
            420.f);
        Input::ReleasePointer();
        // Nobody pays to try again.
        m_Drive.RunUntil(
            [this] {
                if (Object* offer = m_Drive.Find("PopupAskRevive"))
                    CallOperation(*offer, "OnCancel");
                return Game().IsWon || Game().IsLoss;
            },
            15.f);
        return Game().IsWon;
    }

    static void Pay(ItemPackage reward, PACK_SOURCE source)
    {
        Manager().ProcessItemPack(reward, source, true, 0);
    }

    // What is done is claimed; screens do no more than that.
    static void Collect()
    {
        DailyQuestManager& daily = Manager().DailyQuestManager();
        for (const auto& quest : daily.GetDailyQuests()) {
            if (quest->GetStatus() == 1) {
                Pay(quest->rewards, PACK_SOURCE::DAILY_MISSION);
                daily.ClaimDailyQuest(quest->subID);
            }
        }
        MainQuestManager& main = Manager().MainQuestManager();
        for (std::size_t slot = 0; slot < main.GetMainQuests().size(); ++slot) {
            if (BaseQuest& quest = *main.GetMainQuests()[slot]; quest.IsCompleted()) {
                Pay(quest.rewards, PACK_SOURCE::MAIN_QUEST);
                quest.Claim();
                main.ClaimMainQuest(quest);
            }
        }
        int id = 0;
        for (const OnlinePackage& goal : GameData::Instance->GetOnlinePackages()) {
            ++id;
            if (Player().GetCurrentOnlineTime() >= goal.requiredTime &&
                !Player().IsClaimedOnlineRewards(id)) {
                Player().ClaimOnlineReward(id);
                Pay(goal.item, PACK_SOURCE::ONLINE);
            }
        }
    }

    void Upgrade()
    {
        for (;;) {
            const PartType weakest =
                *std::ranges::min_element(kKinds, {}, [](PartType type) { return LevelOf(type); });
            const int id = Player().GetUsingPartID(weakest);
            const MachinePart* part = Player().GetMachinePartById(id, weakest);
            const int price = Game().GetUpgradePrice(id, part->level, weakest);
            if (part->level >= part->maxLevel || Player().GetGold() < price)
                return;
            Manager().ConsumeGold(price, GameData::GetConsumeChannelFromShopItem(weakest), true);
            m_Spent += price;
            Manager().UpgradePart(id, weakest);
        }
    }

    Drive& m_Drive;
    Reflexes m_Hand;
    float m_Minutes = 30.f, m_Played = 0.f;
    DateTime m_Morning = Clock::Now();
    int m_Day = 1, m_Flights = 0, m_Lost = 0, m_Tries = 0, m_Spent = 0;
    float m_Left = 100.f; // percent of his hit points at the end of the last flight
};

const AddStep
    s_Career("career HAND MINUTES DAYS",
             "plays the campaign as a \"beginner\", an \"everyday\" or a \"practised\" player, so long a day",
             [](Drive& drive, const Arguments& given) {
                 drive.Game();
                 const Reflexes& hand = given[0] == "beginner"    ? kBeginner
                                        : given[0] == "practised" ? kPractised
                                                                  : kEveryday;
                 Career(drive, hand, ToNumber(given[1])).Live(ToInt(given[2]));
             });
} // namespace
