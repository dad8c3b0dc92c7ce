// One level on the campaign's map: locked, open or selected, with its number and the stars earned there, a row for each
// difficulty. A tap on an open one selects it.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

class UILevelInfo : public Component
{
public:
    // --- For the map.

    void ActiveLevel();    // open, with its stars
    void DisActiveLevel(); // locked
    void SetAvatar();      // the player's ship waits beside it

    // --- For whoever selects it.

    // A tap: nothing while it is locked or selected already.
    void OnSelect();
    // It is the one that Play starts, and the profile's selected level.
    void OnSetLevelSelect();
    // Another one was selected.
    void OnCancleSelect();
    // The difficulty chosen for the level shows its stars at full strength.
    void UpdateStarByGameMode();
    // Tells the main menu which difficulties the stars allow.
    void ChangeViewMainMenyByGameMode();

    int GetLevel() const { return _IndexLevel; }
    bool IsSelected() const { return _IsSelect; }

    void OnCreate() override;
    void Describe(Fields& fields) override;

private:
    int _IndexLevel = 0;
    bool _IsLevelBoss = false, _IsSelect = false;
    int _starNormal = 0, _starHard = 0, _starCrazy = 0; // 0 to 3
    GameMode _modeCurrent = GameMode::NORMAL;
};
