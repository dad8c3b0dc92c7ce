// The campaign's map on the main menu: a strip of level nodes that the finger scrolls. It decides which levels are open and
// which one is selected, brings the strip there, and lets only what is in view be drawn.
//
// The template "LevelMap" holds it. The elements that the main menu moves itself (`ContentLevel`, `EffectSelected`,
// `EffectSelectedBoss`, `Avatar`) stand in there under these names.
#pragma once

#include "engine/anim/Tween.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <vector>

class MapCourse;
class PanelMainMenu;
class PathLevelDirect;
class Picture;
class UILevelInfo;

class LevelActiveManager : public Component
{
public:
    // Reads the profile and brings all nodes, the strip's place, the player's ship and the selection up to date.
    void LoadPlayerLevel();
    int GetLevelPassMax() const; // passed levels
    // The newest level that may be played.
    int GetLevelLast() const { return _LevelLast; }
    // Whether the level has not yet been open at a time when a later one was the newest.
    static bool FirstActive(int level);

    // False while the player's ship is still on its way to a level that has just opened.
    bool HasShipArrived() const;

    // Moves the marker onto a level's node.
    void ActiveSelectedLevel(int level);

    // The way and its levels are hidden while a popup lies over the menu.
    void OnCheckingPopupToShowLevelButton();
    void ShowLevelButton(bool isShow) { isShow ? OnShowLevelButton() : OnHideLevelButton(); }
    void OnHideLevelButton();
    void OnShowLevelButton();

    std::vector<Ref<UILevelInfo>> ListLevel;      // [i]: level i + 1
    std::vector<Ref<PathLevelDirect>> _PathLines; // [i]: from node i to the next
    std::vector<Ref<Object>> _PointBosses;        // [i]: of level 5 (i + 1)

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    void StoreOpenFlags() const;
    int ChooseLevel() const;
    void Select(int level);
    // A level that has just opened: the route lights up, and ship and map move on to it.
    Routine TravelTo(int level);
    float ScrolledTo(int level) const;
    void ShowShip();
    void HideWhatIsOutOfView();
    Tween& FadeWay(float alpha);

    Ref<PanelMainMenu> _PanelMainMenu;
    Ref<MapCourse> m_Course;
    Ref<Object> _StarPrefab, _SelectedPoint;
    Ref<Object> m_Flight; // moves the ship away from its place
    Ref<Picture> m_Ship;  // that he will fly next
    std::vector<SpriteRef> _SpriteLevelNormalActive, _SpriteLevelBossActive; // locked, open, selected
    int TotalLevel = 30, _SelectedLevelCurrent = 1, _LevelPassMax = 0, _LevelLast = 1;
    int m_NewLevel = 0; // to travel to as soon as he sees the map
    bool IsShowAllLevelButton = true;
    Tween m_Fade;
    float m_WayAlpha = 1.f; // of the way and its levels
};
