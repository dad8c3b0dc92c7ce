// How a level plays, in figures: a gauge counts along while somebody flies.
#include "Drive.h"
#include "combat/Battle.h"
#include "combat/IngameEntityManager.h"
#include "combat/bullets/Bullets.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/GameManager.h"
#include "levels/Enemy.h"
#include "levels/MapGroup.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

#include <algorithm>
#include <cstdio>
#include <map>

namespace {
class FlightGauge : public Component
{
public:
    void OnFrame() override
    {
        const GameManager& game = *GameManager::Instance;
        const Fighter* ship = game.GetPlayer() ? game.GetPlayer()->m_Fighter.Get() : nullptr;
        if (!ship || game.IsWon || !game.IsGoodToPause())
            return;
        m_Time += GameTime::Delta();
        const int enemies = CountSeenEnemies(), bullets = static_cast<int>(Bullets::FindHostile().size());
        CountEmptiness(enemies);
        CountUnfairShots(*ship);
        if (bullets > m_MostBullets) {
            m_MostBullets = bullets;
            m_MostBulletsAt = m_Time;
        }
        const float hp = ship->GetCurrentHpPercentage();
        if (hp < m_LastHp) {
            m_Damage += m_LastHp - hp;
            if (m_LastHp - hp > m_WorstHit) {
                m_WorstHit = m_LastHp - hp;
                m_WorstHitFrom = NearestTo(ship->Position()) + " at " + ToFixed(m_Time, 0) + " s";
            }
            ++m_Hits;
        }
        m_LastHp = hp;

        auto second = static_cast<std::size_t>(m_Time);
        if (second >= m_Seconds.size())
            m_Seconds.resize(second + 1);
        Moment& moment = m_Seconds[second];
        moment.enemies = std::max(moment.enemies, enemies);
        moment.bullets = std::max(moment.bullets, bullets);
        moment.power = ship->GetCurrentBooster();
        moment.hits = m_Hits;
    }

    void Report() const
    {
        const GameManager& game = *GameManager::Instance;
        const auto text = [](float value) { return ToFixed(value, 0); };
        const int kills = ProfileManager::Instance->GetMyProfile().GetLastDestroyedEnemyEndlessMode();
        std::printf("%s after %s s; %d of %d killed; %d hits for %s %%; emptiest %s s from %s s; %d bullets "
                    "at %s s\n",
                    game.IsWon              ? "won"
                    : !game.IsGoodToPause() ? "lost"
                                            : "undecided",
                    text(m_Time).c_str(), kills, game.m_MapGroup ? game.m_MapGroup->GetTotalEnemy() : 0,
                    m_Hits, text(m_Damage).c_str(), ToFixed(m_LongestEmpty, 1).c_str(),
                    text(m_LongestEmptyFrom).c_str(), m_MostBullets, text(m_MostBulletsAt).c_str());
        if (m_Hits > 0)
            std::printf("  the worst hit cost %s %%, near %s\n", text(m_WorstHit).c_str(), m_WorstHitFrom.c_str());
        Tell("fired out of sight", m_Unseen);
        Tell("fired from behind", m_Behind);
    }

    // A line for each: one sign a second.
    void Chart() const
    {
        std::string ruler, enemies, bullets, power, hits;
        int hitsBefore = 0;
        for (std::size_t second = 0; second < m_Seconds.size(); ++second) {
            const Moment& moment = m_Seconds[second];
            ruler += second % 10 == 0  ? static_cast<char>('0' + second / 10 % 10)
                     : second % 5 == 0 ? ':'
                                       : '.';
            enemies += Sign(moment.enemies);
            bullets += Sign((moment.bullets + 4) / 5);
            power += Sign(moment.power);
            hits += Sign(moment.hits - hitsBefore);
            hitsBefore = moment.hits;
        }
        std::printf("10 s        %s\nenemies     %s\nbullets / 5 %s\npower       %s\nhits        %s\n",
                    ruler.c_str(), enemies.c_str(), bullets.c_str(), power.c_str(), hits.c_str());
    }

private:
    struct Moment
    {
        int enemies = 0, bullets = 0, power = 0, hits = 0;
    };
    static char Sign(int number)
    {
        return number <= 0   ? ' '
               : number < 10 ? static_cast<char>('0' + number)
               : number < 36 ? static_cast<char>('a' + number - 10)
                             : '#';
    }
    static int CountSeenEnemies()
    {
        int count = 0;
        World::Get().ForEach(
            [&](Object& object) {
                const auto* enemy = object.Get<Enemy>();
                count += enemy && !enemy->IsDead() && Battle::Get().IsInsideBorders(object.Position());
            },
            false);
        return count;
    }
    void CountEmptiness(int enemies)
    {
        if (enemies > 0)
            m_EmptySince = m_Time;
        else if (m_Time - m_EmptySince > m_LongestEmpty) {
            m_LongestEmpty = m_Time - m_EmptySince;
            m_LongestEmptyFrom = m_EmptySince;
        }
    }

    // Nobody can be ready for what is fired out of sight, or from behind.
    void CountUnfairShots(const Fighter& ship)
    {
        constexpr float kHalfHeight = 9.6f, kHalfWidth = 5.4f;
        const Vector3 camera = Battle::Get().CameraPosition();
        for (const Bullet* bullet : Bullets::FindHostile()) {
            if (bullet->m_LifeTime2 > 1.5f * GameTime::Delta())
                continue;
            const Vector3 at = bullet->Position() - camera;
            if (std::abs(at.x) > kHalfWidth || std::abs(at.y) > kHalfHeight)
                ++m_Unseen[NearestTo(bullet->Position())];
            else if (bullet->Position().y < ship.Position().y)
                ++m_Behind[NearestTo(bullet->Position())];
        }
    }
    static std::string NearestTo(Vector3 place)
    {
        const IngameObject* enemy =
            IngameEntityManager::Instance().GetNearestObject(place, IngameType::ENEMY);
        const std::string name = enemy ? enemy->GetObject().Name() : "nobody";
        return name.substr(0, name.find(' '));
    }
    static void Tell(const char* what, const std::map<std::string, int>& shots)
    {
        for (const auto& [who, count] : shots)
            std::printf("  %d bullets %s by %s\n", count, what, who.c_str());
    }

    std::map<std::string, int> m_Unseen, m_Behind; // by template
    float m_Time = 0.f, m_EmptySince = 0.f, m_LongestEmpty = 0.f, m_LongestEmptyFrom = 0.f;
    int m_MostBullets = 0, m_Hits = 0;
    float m_MostBulletsAt = 0.f, m_LastHp = 100.f, m_Damage = 0.f, m_WorstHit = 0.f;
    std::string m_WorstHitFrom;
    std::vector<Moment> m_Seconds;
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
const AddStep s_Chart("chart", "shows it second by second: enemies and bullets in sight, power, hits",
                      [](Drive&, const Arguments&) { Gauge().Chart(); });
} // namespace
