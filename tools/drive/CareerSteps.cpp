// A player of the campaign, from his first flight on: does it hold him for weeks without stopping him for good? He plays so many
// minutes a day and flies the next level with a hand of his own, uses what his ship and his boxes have to offer, pays for a second
// life when he has come far, and keeps house like a sensible person (Housekeeping.h).
#include "Drive.h"
#include "Housekeeping.h"
#include "Pilot.h"
#include "config/GameData.h"
#include "config/PlayMode.h"
#include "engine/core/Clock.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/CampaignLevels.h"
#include "profile/ProfileManager.h"

#include <cstdio>

namespace {
constexpr float kBetweenFlights = 25.f; // seconds in the menus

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
            Profile().AddLife(Profile().GetMaxLife());
            Housekeeping::TakeTheDaysGift();
            for (m_Played = 0.f; m_Played < m_Minutes * 60.f && !IsDone() && Profile().IsEnoughLifeToPlay();)
                FlyNextLevel();
        }
        if (m_World.flights > 0)
            ReportWorld();
        std::printf("%s after %d days: level %d of %d passed, %d flights, %d lost\n",
                    IsDone() ? "through" : "not through", m_Day - 1, Profile().GetLevelPass(),
                    CampaignLevels::Last(), m_Flights, m_Lost);
    }

private:
    static bool IsDone() { return Profile().GetLevelPass() >= CampaignLevels::Last(); }

    void FlyNextLevel()
    {
        const int level = Profile().GetLevelPass() + 1;
        Housekeeping::PackFor(m_Tries > 0);
        Profile().SetPlayMode(PlayMode::PM_CAMPAIGN);
        Profile().SetSelectedLevel(level);
        Profile().SetCurrentGameMode(GameMode::NORMAL);
        Game().PayLives();
        Open(Game().Rules().SceneName());
        m_Drive.Run(0.3f); // it begins with a pause
        const bool won = Fly();
        const float seconds = static_cast<float>(Game().GetInStageTime()) + kBetweenFlights;
        m_Played += seconds;
        m_OnLevel += seconds;
        ++m_Tries;
        ++m_Flights;
        ++m_World.flights;
        m_Lost += !won;
        m_World.lost += !won;
        m_World.gold += Profile().GetInStageGoldEarn();
        // The result pays as it opens.
        m_Drive.RunUntil([this] { return m_Drive.Find("PopupResult") != nullptr; }, 20.f);
        m_Drive.Run(1.f);
        Open("MainMenu");
        Housekeeping::Collect(m_Drive);
        m_Spent += Housekeeping::Spend();
        if (won)
            OnPassed(level);
        std::fflush(stdout);
    }

    void OnPassed(int level)
    {
        std::printf("day %d: level %d at try %d, %.0f %% left; parts %s; %d gold so far\n", m_Day, level,
                    m_Tries, m_Left, Parts().c_str(), m_Spent + Profile().GetGold());
        if (m_OnLevel > m_World.longest) {
            m_World.longest = m_OnLevel;
            m_World.hardest = level;
        }
        m_Tries = 0;
        m_OnLevel = 0.f;
        if (level % kLevelsOfWorld == 0)
            ReportWorld();
    }

    // Gold is what fell in a flight, against the next level of a ship.
    void ReportWorld()
    {
        std::printf("  world %d: %d of %d flights lost, %d second lives; longest at level %d: %.0f minutes; "
                    "parts %s; %d gold a flight, "
                    "%d the next upgrade\n",
                    WorldOf(Profile().GetLevelPass()), m_World.lost, m_World.flights, m_World.revived,
                    m_World.hardest, m_World.longest / 60.f, Parts().c_str(), m_World.gold / m_World.flights,
                    Game().GetUpgradePrice(1, Housekeeping::LevelOf(PartType::MAIN), PartType::MAIN));
        m_World = {};
    }

    static std::string Parts()
    {
        std::string levels;
        for (const PartType type : Housekeeping::kKinds)
            levels += (levels.empty() ? "" : " ") + std::to_string(Housekeeping::LevelOf(type));
        return levels;
    }

    void Open(const std::string& scene)
    {
        Game().ChangeScene(scene);
        m_Drive.RunUntil([] { return !Game().IsChangingScene(); }, 15.f);
    }

    bool Fly()
    {
        bool goesOn = true;
        while (goesOn) {
            FlyMatch(m_Drive, 420.f, m_Hand);
            m_Left = Game().GetPlayer()->m_Fighter->GetCurrentHpPercentage();
            m_Drive.RunUntil(
                [this] { return Game().IsWon || Game().IsLoss || m_Drive.Find("PopupAskRevive"); }, 15.f);
            Object* offer = m_Drive.Find("PopupAskRevive");
            goesOn = offer && WantsAnotherLife();
            m_World.revived += goesOn;
            if (offer)
                CallOperation(*offer, goesOn ? "OnBuy" : "OnCancel");
            m_Drive.RunUntil([] { return Game().IsGoodToPause() || Game().IsWon || Game().IsLoss; }, 5.f);
        }
        return Game().IsWon;
    }

    // It is cheap beside what the level pays, once most of it is behind him.
    static bool WantsAnotherLife()
    {
        constexpr int kPrice = 2000;
        constexpr double kFar = 60.; // seconds
        return Profile().GetLevelPass() >= kLevelsOfWorld && Profile().IsEnoughGold(kPrice) &&
               Game().GetInStageTime() > kFar;
    }

    struct World
    {
        int flights = 0, lost = 0, revived = 0, hardest = 0, gold = 0;
        float longest = 0.f; // seconds at one level
    };

    Drive& m_Drive;
    Reflexes m_Hand;
    float m_Minutes = 30.f, m_Played = 0.f, m_OnLevel = 0.f;
    DateTime m_Morning = Clock::Now();
    int m_Day = 1, m_Flights = 0, m_Lost = 0, m_Tries = 0, m_Spent = 0;
    World m_World;
    float m_Left = 100.f; // percent of his hit points at the end of the last flight
};

const AddStep s_Career(
    "career HAND MINUTES DAYS",
    "plays the campaign as a \"beginner\", \"casual\", \"everyday\" or \"practised\" player, so long a day",
    [](Drive& drive, const Arguments& given) {
        AwaitTitle(drive);
        const Reflexes& hand = given[0] == "beginner"    ? kBeginner
                               : given[0] == "casual"    ? kCasual
                               : given[0] == "practised" ? kPractised
                                                         : kEveryday;
        Career(drive, hand, ToNumber(given[1])).Live(ToInt(given[2]));
    });
} // namespace
