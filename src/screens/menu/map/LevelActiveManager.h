// The campaign's map on the main menu: a strip of level nodes that the finger scrolls, joined by the route of the voyage.
// It decides which levels are open and which one is selected, brings the strip there, and draws only what is in view.
//
// The template "LevelMap" holds it. The elements that the main menu moves itself (`ContentLevel`, `EffectSelected`,
// `EffectSelectedBoss`, `Avatar`) stand in there under these names.
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class PanelMainMenu;
class UILevelInfo;

class LevelActiveManager : public Component
{
public:
    // Reads the profile and brings all nodes, the strip's place, the player's ship and the selection up to date.
    void LoadPlayerLevel();
    int GetLevelPassMax() const;
    // The newest level that may be played.
    int GetLevelLast() const { return _LevelLast; }
    // Whether no later level was the newest one while this one was open.
    static bool FirstActive(int level);
    static std::string OpenFlagKey(int level);

    // Moves the marker onto a level's node.
    void ActiveSelectedLevel(int level);

    // Nodes are hidden while a popup lies over the menu.
    void OnCheckingPopupToShowLevelButton();
    void ShowLevelButton(bool isShow);
    void OnHideLevelButton() { ShowLevelButton(false); }
    void OnShowLevelButton() { IsShowAllLevelButton = true; }

    // The node at index i is level i + 1.
    std::vector<Ref<UILevelInfo>> ListLevel;

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    Ref<PanelMainMenu> _PanelMainMenu;
    Ref<Object> _SelectedPoint;
    int TotalLevel = 30, _SelectedLevelCurrent = 1, _LevelPassMax = 0, _LevelLast = 1;
    bool IsShowAllLevelButton = true;
};
