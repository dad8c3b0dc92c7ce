// How a level plays, in figures: a gauge counts along while somebody flies.
#include "Drive.h"
#include "combat/Battle.h"
#include "combat/IngameEntityManager.h"
#include "combat/bullets/Bullets.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "levels/Enemy.h"
#include "levels/MapGroup.h"
#include "levels/endless/EndlessSpawner.h"
#include "match/GameManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

#include <cstdio>
#include <map>

namespace {
constexpr float kHalfHeight = 9.6f, kHalfWidth = 5.4f; // of the screen

bool IsOnScreen(Vector3 place)
{
    const Vector3 at = place - Battle::Get().CameraPosition();
    return std::abs(at.x) < kHalfWidth && std::abs(at.y) < kHalfHeight;
}

std::string NearestEnemy(Vector3 place)
{
    const IngameObject* enemy = IngameEntityManager::Instance().GetNearestObject(place, IngameType::ENEMY);
    const std::string name = enemy ? enemy->GetObject().Name() : "nobody";
    return name.substr(0, name.find(' '));
}

// What a second had: the most of the first two, the power at its end, the sum of the others.
struct Moment
{
    int enemies = 0, bullets = 0, power = 0, hits = 0, missed = 0;
};

class FlightGauge : public Component
{
public:
    void OnFrame() override
    {
        const GameManager& game = *GameManager::Instance;
        const Fighter* ship = game.GetPlayer() ? game.GetPlayer()->m_Fighter.Get() : nullptr;
        if (!ship)
            return;
        if (!game.IsGoodToPause()) {
            if (m_LastHp > 0.f && ship->IsDead()) // the hit that has decided it
                CountHits(m_Seconds.back(), *ship);
            return;
        }
        m_Time += GameTime::Delta();
        m_Seconds.resize(static_cast<std::size_t>(m_Time) + 1);
        Moment& now = m_Seconds.back();
        now.power = ship->GetCurrentBooster();
        CountEnemies(now);
        CountBullets(now, ship->Position().y);
        CountHits(now, *ship);
        LookWhoIsNear(ship->Position());
    }

    void Report() const
    {
        const GameManager& game = *GameManager::Instance;
        const auto text = [](float value) { return ToFixed(value, 0); };
        const int kills = Profile().GetLastDestroyedEnemyEndlessMode();
        const char* end = game.IsWon ? "won" : game.IsGoodToPause() ? "undecided" : "lost";
        std::printf("%s after %s s; %d of %d killed; %d hits for %s %%; emptiest %s s from %s s; %d bullets "
                    "at %s s\n",
                    end, text(m_Time).c_str(), kills, game.m_MapGroup ? game.m_MapGroup->GetTotalEnemy() : 0,
                    m_Hits, text(m_Damage).c_str(), ToFixed(m_LongestEmpty, 1).c_str(),
                    text(m_LongestEmptyFrom).c_str(), m_MostBullets, text(m_MostBulletsAt).c_str());
        if (const EndlessSpawner* journey = game.m_EndlessSpawner)
            std::printf("  in map %d, world %d; %d groups passed\n", journey->GetTotalGenerateMap(),
                        journey->GetCurrentWorld(), game.GetTotalPassedWave());
        if (m_Hits > 0) {
            std::printf("  the worst hit cost %s %%, near %s\n", text(m_WorstHit).c_str(),
                        m_WorstHitFrom.c_str());
            std::printf("  the worst half a second cost %s %%, by %s\n", text(m_WorstBurst).c_str(),
                        m_WorstBurstFrom.c_str());
        }
        for (const auto& [what, count] : m_Unfair)
            std::printf("  %d bullets fired %s\n", count, what.c_str());
    }

    // A line for each figure, one sign a second: 1 to 9, then a to z.
    void Chart() const
    {
        const auto print = [this](const char* name, auto signOf) {
            std::string line;
            for (std::size_t second = 0; second < m_Seconds.size(); ++second)
                line += signOf(second);
            std::printf("%-12s%s\n", name, line.c_str());
        };
        const auto printFigure = [&](const char* name, int Moment::*figure, int unit = 1) {
            print(name,
                  [&](std::size_t second) { return Sign((m_Seconds[second].*figure + unit - 1) / unit); });
        };
        print("10 s", [](std::size_t second) {
            return second % 10 == 0 ? static_cast<char>('0' + second / 10 % 10) : second % 5 == 0 ? ':' : '.';
        });
        printFigure("enemies", &Moment::enemies);
        printFigure("missed", &Moment::missed);
        printFigure("bullets / 5", &Moment::bullets, 5);
        printFigure("power", &Moment::power);
        printFigure("hits", &Moment::hits);
    }

private:
    static char Sign(int number)
    {
        constexpr std::string_view kSigns = " 123456789abcdefghijklmnopqrstuvwxyz#";
        return kSigns[std::min(static_cast<std::size_t>(std::max(number, 0)), kSigns.size() - 1)];
    }

    void CountEnemies(Moment& now)
    {
        int seen = 0;
        std::map<int, bool> present; // by id; whether it is on the screen
        World::Get().ForEach(
            [&](Object& object) {
                const auto* enemy = object.Get<Enemy>();
                if (!enemy || enemy->IsDead())
                    return;
                const bool isSeen = IsOnScreen(object.Position());
                seen += isSeen;
                if (enemy->m_EnemyType != EnemyType::METEORITE)
                    present[enemy->ID()] = isSeen;
            },
            false);
        for (const auto& [id, wasSeen] : m_Present)
            now.missed += !wasSeen && !present.contains(id);
        m_Present = std::move(present);
        now.enemies = std::max(now.enemies, seen);
        if (seen > 0) {
            m_EmptySince = m_Time;
        } else if (m_Time - m_EmptySince > m_LongestEmpty) {
            m_LongestEmpty = m_Time - m_EmptySince;
            m_LongestEmptyFrom = m_EmptySince;
        }
    }

    void CountBullets(Moment& now, float shipHeight)
    {
        const std::vector<const Bullet*> bullets = Bullets::FindHostile();
        const int count = static_cast<int>(bullets.size());
        now.bullets = std::max(now.bullets, count);
        if (count > m_MostBullets) {
            m_MostBullets = count;
            m_MostBulletsAt = m_Time;
        }
        // Nobody can be ready for what is fired out of sight, or from behind.
        for (const Bullet* bullet : bullets) {
            if (bullet->m_LifeTime2 > 1.5f * GameTime::Delta())
                continue;
            if (!IsOnScreen(bullet->Position()))
                ++m_Unfair["out of sight by " + NearestEnemy(bullet->Position())];
            else if (bullet->Position().y < shipHeight)
                ++m_Unfair["from behind by " + NearestEnemy(bullet->Position())];
        }
    }

    void CountHits(Moment& now, const Fighter& ship)
    {
        const float hp = ship.GetCurrentHpPercentage(), lost = std::exchange(m_LastHp, hp) - hp;
        if (lost <= 0.f)
            return;
        ++now.hits;
        ++m_Hits;
        m_Damage += lost;
        if (lost > m_WorstHit) {
            m_WorstHit = lost;
            m_WorstHitFrom = NearestEnemy(ship.Position()) + " at " + ToFixed(m_Time, 0) + " s";
        }
        CountBurst(lost, ship.Position());
    }

    void CountBurst(float lost, Vector3 place)
    {
        constexpr float kBurst = 0.5f; // seconds
        m_Burst.push_back(
            {m_Time, lost, m_IsBulletNear ? m_NearBulletFrom : "touching " + NearestEnemy(place)});
        std::erase_if(m_Burst, [this](const Loss& loss) { return loss.time <= m_Time - kBurst; });
        float all = 0.f;
        std::map<std::string, int> from;
        for (const Loss& loss : m_Burst) {
            all += loss.percent;
            ++from[loss.from];
        }
        if (all <= m_WorstBurst)
            return;
        m_WorstBurst = all;
        m_WorstBurstFrom.clear();
        for (const auto& [who, hits] : from)
            m_WorstBurstFrom += std::to_string(hits) + " x " + who + ", ";
        m_WorstBurstFrom += "at " + ToFixed(m_Time, 0) + " s";
    }

    // The bullet that hits has gone by the next frame.
    void LookWhoIsNear(Vector3 ship)
    {
        constexpr float kWithinReach = 1.2f, kSeen = 0.5f; // units, seconds
        float nearest = kWithinReach;
        m_IsBulletNear = false;
        for (const Bullet* bullet : Bullets::FindHostile()) {
            const IngameObject* giver =
                IngameEntityManager::Instance().GetEntityFromID(bullet->m_BuffInfo.m_OwnerID);
            if (giver)
                m_Names[bullet->m_BuffInfo.m_OwnerID] = giver->GetObject().Name();
            const float distance = (bullet->Position() - ship).Length();
            if (distance >= nearest)
                continue;
            nearest = distance;
            m_IsBulletNear = true;
            const std::string& name = m_Names[bullet->m_BuffInfo.m_OwnerID];
            m_NearBulletFrom =
                name.substr(0, name.find(' ')) + (bullet->m_LifeTime2 < kSeen ? " point-blank" : "");
        }
    }

    std::vector<Moment> m_Seconds;
    float m_Time = 0.f;
    std::map<int, bool> m_Present; // in the frame before
    float m_EmptySince = 0.f, m_LongestEmpty = 0.f, m_LongestEmptyFrom = 0.f;
    int m_MostBullets = 0;
    float m_MostBulletsAt = 0.f;
    std::map<std::string, int> m_Unfair; // bullets, by what is wrong with them
    int m_Hits = 0;
    float m_LastHp = 100.f, m_Damage = 0.f, m_WorstHit = 0.f; // percent
    std::string m_WorstHitFrom;

    struct Loss
    {
        float time, percent;
        std::string from;
    };
    std::vector<Loss> m_Burst; // of the last half second
    float m_WorstBurst = 0.f;  // percent
    std::string m_WorstBurstFrom;
    bool m_IsBulletNear = false; // in the frame before
    std::string m_NearBulletFrom;
    std::map<int, std::string> m_Names; // of those who fired, by id
};
REGISTER_COMPONENT(FlightGauge);

const FlightGauge& Gauge()
{
    const FlightGauge* gauge = nullptr;
    World::Get().ForEach([&](Object& object) { gauge = gauge ? gauge : object.Get<FlightGauge>(); }, false);
    if (!gauge)
        throw StepFailed{"nobody has counted: say `gauge` when the match begins"};
    return *gauge;
}

const AddStep s_Gauge("gauge", "counts along from now on, until this match ends",
                      [](Drive&, const Arguments&) { NewObject("Gauge").Add<FlightGauge>(); });
const AddStep s_Report("report", "tells in a line how the level went so far",
                       [](Drive&, const Arguments&) { Gauge().Report(); });
const AddStep s_Chart("chart",
                      "shows it second by second: enemies and bullets in sight, who got away, power, hits",
                      [](Drive&, const Arguments&) { Gauge().Chart(); });
} // namespace
