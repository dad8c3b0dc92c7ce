// One level on the campaign's map: locked, open or selected, with its number and the stars earned there, a row for each
// difficulty. A tap on an open one selects it.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <vector>

class PanelMainMenu;
class Text;

class UILevelInfo : public Component
{
public:
    // --- For the map.

    // `sprites`: locked, open, selected.
    void SetUp(int level, const std::vector<SpriteRef>& sprites, const Ref<Object>& starPrefab,
               const Ref<PanelMainMenu>& mainMenu);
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
    // The stars of the difficulty that is chosen for the level stand out.
    void UpdateStarByGameMode();
    // Chooses the difficulty, 1 to 3, while the level is the selected one.
    void _OnSelectMode(int mode);
    // Tells the main menu which difficulties the stars allow.
    void ChangeViewMainMenyByGameMode();

    int GetLevel() const { return _IndexLevel; }
    bool IsSelected() const { return _IsSelect; }

    void OnCreate() override;
    void Describe(Fields& fields) override;

private:
    enum State // the sprites' order
    {
        LOCKED,
        OPEN,
        SELECTED
    };
    void ShowState(State state);
    void LoadStarView();
    void VisibleStar(GameMode mode, int count);
    void ClearStars();
    // 1 normal, 2 hard, 3 crazy.
    void LoadStarByMode(int mode);

    Ref<PanelMainMenu> _PanelMainMenu;
    Ref<Object> _StarViewContent, _TxtLevelIndex, _StarPrefab;
    Ref<Text> m_Number;
    std::vector<SpriteRef> _SpriteActive, m_EarnedStars; // these by difficulty
    int _IndexLevel = 0;
    bool _IsLevelBoss = false, _IsSelect = false;
    int _starNormal = 0, _starHard = 0, _starCrazy = 0; // 0 to 3
};
