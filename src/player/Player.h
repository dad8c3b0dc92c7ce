// The player in a match: his finger, and the ship that follows it. The scene of every match has one. He starts the match,
// has the ship built from the parts that he chose, and steers. Lifting the finger lets the ship drift and slows time, so
// that he can reach the buttons.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

#include <functional>
#include <memory>

class Battle;
class Fighter;

class Player : public Component
{
public:
    // Whoever conducts matches learns here that he has come, and answers for the match from now on.
    static inline std::function<std::unique_ptr<Battle>(Player&)> MakeBattle;

    Player();
    ~Player() override;

    // Builds the ship, once a match. The profile has the levels and ranks of these parts; a trial lends one of them.
    void Init(int mainID, int corePowerID, int subID, TRIAL_TYPE trialType);
    void Explode(); // the ship is gone, in fire
    void Revive();
    void ActiveSkill(); // of the power core, by the skill button

    float GetMaxSuperTime() const; // seconds, without what cards add
    float GetCurrentSuperTime() const;

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // "Fighter"

    Ref<Fighter> m_Fighter;

private:
    // What ships, guns and bullets ask about the match, as long as he is in it.
    std::unique_ptr<Battle> m_Battle;
    bool m_IsSteerable = false; // the last frame heard the finger
};
