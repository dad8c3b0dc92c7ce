// A pilot with a finger like a player's: he keeps below the nearest enemy, picks up what falls near him, and steps aside
// when something is about to hit him. He is no master, and forgets what he has seen in the frame before.
#include "Drive.h"
#include "combat/IngameEntityManager.h"
#include "combat/bullets/Bullets.h"
#include "engine/app/Input.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/GameManager.h"
#include "levels/Enemy.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "player/items/ItemKinds.h"
#include "player/items/ItemManager.h"
#include "profile/ProfileManager.h"

#include <unordered_map>

namespace {
constexpr float kHomeHeight = -5.5f, kMostX = 4.8f, kLowest = -8.f, kHighest = -1.f; // from the view's middle
constexpr float kLookAhead = 0.7f, kStep = 0.1f;                                     // seconds
constexpr float kFingerBelow = 1.f; // the ship flies above the finger

struct Threat
{
    Vector2 place, speed; // units a second
    float reach;
};

class Pilot
{
public:
    void Steer(Fighter& ship)
    {
        FindThreats();
        const Vector2 middle = Camera::View().Center(), from = ship.Position().XY();
        const Vector2 goal = Goal(from, middle);
        Vector2 best = from;
        float bestCost = 1e9f;
        for (int way = 0; way < 17; ++way) {
            const float angle = static_cast<float>(way % 8) * 45.f * kDegToRad;
            const float reach = way == 16 ? 0.f : way < 8 ? 0.6f : 1.8f;
            Vector2 to = from + Vector2{std::cos(angle), std::sin(angle)} * reach;
            to = {std::clamp(to.x, -kMostX, kMostX),
                  std::clamp(to.y, middle.y + kLowest, middle.y + kHighest)};
            const float cost = Danger(from, to) * 100.f + (to - goal).Length();
            if (cost < bestCost) {
                bestCost = cost;
                best = to;
            }
        }
        const Vector3 inView = Camera::WorldToView({best.x, best.y - kFingerBelow});
        Input::MovePointer(inView.XY());
    }

private:
    void FindThreats()
    {
        m_Threats.clear();
        std::unordered_map<const void*, Vector2> seen;
        const auto add = [&](const void* who, Vector2 place, float reach) {
            const auto before = m_Seen.find(who);
            const Vector2 speed =
                before == m_Seen.end() ? Vector2{} : (place - before->second) / GameTime::Delta();
            seen[who] = place;
            m_Threats.push_back({place, speed.Length() < 40.f ? speed : Vector2{}, reach});
        };
        for (const Bullet* bullet : Bullets::FindHostile())
            add(bullet, bullet->Position().XY(), 0.75f);
        for (const Object* root : Enemies())
            add(root, root->Position().XY(), 1.5f);
        m_Seen = std::move(seen);
    }

    static std::vector<const Object*> Enemies()
    {
        std::vector<const Object*> found;
        World::Get().ForEach(
            [&](Object& object) {
                if (const auto* enemy = object.Get<Enemy>(); enemy && !enemy->IsDead())
                    found.push_back(&object);
            },
            false);
        return found;
    }

    // Sooner is worse.
    float Danger(Vector2 from, Vector2 to) const
    {
        constexpr float kSpeed = 9.f;
        const Vector2 way = to - from;
        float danger = 0.f;
        for (float time = 0.f; time < kLookAhead; time += kStep) {
            const Vector2 ship = from + way.Normalized() * std::min(way.Length(), kSpeed * time);
            for (const Threat& threat : m_Threats)
                if (const float gap = (threat.place + threat.speed * time - ship).Length();
                    gap < threat.reach)
                    danger += (threat.reach - gap) * (1.f + kLookAhead - time);
        }
        return danger;
    }

    static Vector2 Goal(Vector2 from, Vector2 middle)
    {
        for (const IngameItem* item : ItemManager::Instance().GetActiveItems())
            if (item && item->GetItemType() != ItemType::MISC &&
                (item->Position().XY() - from).Length() < 5.f)
                return item->Position().XY();
        const IngameObject* enemy =
            IngameEntityManager::Instance().GetNearestObject({from.x, middle.y + 4.f}, IngameType::ENEMY);
        return {enemy ? std::clamp(enemy->Position().x, -kMostX, kMostX) : 0.f, middle.y + kHomeHeight};
    }

    std::vector<Threat> m_Threats;
    std::unordered_map<const void*, Vector2> m_Seen; // where they were a frame ago
};

GameManager& Match()
{
    if (!GameManager::Instance || !GameManager::Instance->GetPlayer())
        throw StepFailed{"there is no match here"};
    return *GameManager::Instance;
}

void Fly(Drive& drive, float seconds)
{
    drive.Game();
    Fighter& ship = *Match().GetPlayer()->m_Fighter;
    ship.SetControlMode(ControlMode::TOUCH);
    Pilot pilot;
    if (!Input::PointerIsDown())
        Input::PressPointer();
    drive.RunUntil(
        [&] {
            if (!Match().IsGoodToPause())
                return true;
            pilot.Steer(ship);
            return false;
        },
        seconds);
    Input::ReleasePointer();
    drive.Run(1.f / GameTime::kFramesPerSecond);
}

const AddStep s_Fly("pilot SECONDS",
                    "flies the ship by finger, dodging and shooting, until the match is decided",
                    [](Drive& drive, const Arguments& given) { Fly(drive, ToNumber(given[0])); });

const AddStep s_Difficulty("profile difficulty MODE", "of the next match: normal, hard or crazy",
                           [](Drive&, const Arguments& given) {
                               const GameMode mode = given[0] == "crazy"  ? GameMode::CRAZY
                                                     : given[0] == "hard" ? GameMode::HARD
                                                                          : GameMode::NORMAL;
                               ProfileManager::Instance->GetMyProfile().SetCurrentGameMode(mode);
                           });
const AddStep s_Play("play LEVEL", "begins this level", [](Drive& drive, const Arguments& given) {
    drive.Game();
    PlayerProfile& profile = ProfileManager::Instance->GetMyProfile();
    profile.SetPlayMode(PlayMode::PM_CAMPAIGN);
    profile.SetSelectedLevel(ToInt(given[0]));
    GameManager& game = *GameManager::Instance;
    game.ChangeScene("Level_Scene");
    drive.RunUntil([&game] { return !game.IsChangingScene(); }, 10.f);
    drive.Run(0.3f); // it begins with a pause
});
const AddStep s_Take("profile take ITEM AMOUNT",
                     "so many shields or bombs are bought, and taken into the next match",
                     [](Drive&, const Arguments& given) {
                         PlayerProfile& profile = ProfileManager::Instance->GetMyProfile();
                         const auto type = given[0] == "shields" ? SuperPreBoosterType::SUPER_SHIELD
                                                                 : SuperPreBoosterType::SUPER_BOOM;
                         profile.AddSuperPrebooster(type, ToInt(given[1]));
                         profile.ActiveSuperBooster(type, ToInt(given[1]));
                     });

const AddCondition s_Won("won", "the match is won",
                         [](Drive&, const Arguments&) { return Unless(Match().IsWon, "it is not"); });
const AddCondition s_Lost("lost", "the match is lost",
                          [](Drive&, const Arguments&) { return Unless(Match().IsLoss, "it is not"); });
const AddCondition s_Score("score NUMBER", "the match's score", [](Drive&, const Arguments& given) {
    const auto score = static_cast<long>(Match().GetCurrentScores());
    return Unless(std::to_string(score) == given[0], "it is " + std::to_string(score));
});
} // namespace
