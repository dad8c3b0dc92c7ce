#include "screens/menu/map/LevelActiveManager.h"

#include "engine/anim/Tween.h"
#include "engine/core/Preferences.h"
#include "engine/data/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "profile/CampaignLevels.h"
#include "profile/ProfileManager.h"
#include "screens/menu/PanelMainMenu.h"
#include "screens/menu/map/MapCourse.h"
#include "screens/menu/map/MapScroller.h"
#include "screens/menu/map/PathLevelDirect.h"
#include "screens/menu/map/UILevelInfo.h"

REGISTER_COMPONENT(LevelActiveManager);

namespace {
// How far beyond the view's edges things are still drawn, in its widths.
constexpr float kNodeMargin = 0.1f, kBossMargin = 0.5f;
constexpr float kRestBeforeTravel = 0.5f, kTravelSeconds = 1.1f;
constexpr float kFadeSeconds = 0.2f; // as quickly as popups do

std::string OpenFlagKey(int level)
{
    return "_IsActiveFirst" + std::to_string(level);
}

Vector2 PlaceOf(const UILevelInfo& node)
{
    return node.GetObject().GetLayout()->AnchoredPosition();
}

void ShowInView(Object& object, float margin)
{
    const float x = Camera::WorldToView(object.Position()).x;
    object.SetActive(x > -margin && x < 1.f + margin);
}
} // namespace

void LevelActiveManager::Describe(Fields& fields)
{
    fields("Course", m_Course)("StarPrefab", _StarPrefab)("SelectedPoint", _SelectedPoint);
    fields("Ship", m_Ship)("Flight", m_Flight);
    fields("SpriteLevelNormalActive", _SpriteLevelNormalActive);
    fields("SpriteLevelBossActive", _SpriteLevelBossActive);
}

void LevelActiveManager::OnCreate()
{
    _PanelMainMenu = GetObject().GetInParents<PanelMainMenu>();
    m_Course->Build(Profile().GetMaxLevel());
    ListLevel = m_Course->Nodes();
    _PathLines = m_Course->Paths();
    _PointBosses = m_Course->Guardians();
    m_Flight->Parent()->SetSiblingIndex(m_Course->GetObject().ChildCount()); // over all that was set up
    LoadPlayerLevel();
    EventManager::StartListening("PopupClose", this, &LevelActiveManager::OnCheckingPopupToShowLevelButton);
    EventManager::StartListening("PopupOpen", this, &LevelActiveManager::OnCheckingPopupToShowLevelButton);
    EventManager::StartListening("UpdateLevel", this, &LevelActiveManager::LoadPlayerLevel);
    EventManager::StartListening("UpdateShopInfo", this,
                                 &LevelActiveManager::ShowShip); // he may have premium now
}

void LevelActiveManager::LoadPlayerLevel()
{
    StopAllRoutines(); // of a journey that is out of date
    m_NewLevel = 0;
    Tween::KillAll(*m_Flight);
    m_Flight->GetLayout()->SetAnchoredPosition({});

    ProfileManager& player = *ProfileManager::Instance;
    TotalLevel = player.GetMyProfile().GetMaxLevel();
    _SelectedLevelCurrent = std::clamp(player.GetMyProfile().GetSelectedLevel(), 1, TotalLevel);
    _LevelPassMax = GetLevelPassMax();
    _LevelLast = std::min(CampaignLevels::NewestOpen(), TotalLevel);

    m_Course->ShowProgress(_LevelLast, _LevelPassMax);
    for (int level = 1; level <= TotalLevel; ++level) {
        UILevelInfo& node = *ListLevel[level - 1];
        node.SetUp(level, CampaignLevels::HasBoss(level) ? _SpriteLevelBossActive : _SpriteLevelNormalActive,
                   _StarPrefab, _PanelMainMenu);
        if (level <= _LevelLast)
            node.ActiveLevel();
        else
            node.DisActiveLevel();
    }
    ShowShip();
    ListLevel[_LevelLast - 1]->SetAvatar();

    _PanelMainMenu->UpdateView(ScrolledTo(_SelectedLevelCurrent));
    StoreOpenFlags();
    Select(ChooseLevel());
}

// A level that has just opened is chosen for the player; else he finds his own choice again.
int LevelActiveManager::ChooseLevel() const
{
    return _SelectedLevelCurrent == _LevelLast - 1 ? _LevelLast : std::min(_SelectedLevelCurrent, _LevelLast);
}

void LevelActiveManager::Select(int level)
{
    if (level > _SelectedLevelCurrent) {
        Preferences::SetInt(OpenFlagKey(level), 1);
        _PathLines[level - 2]->Light(false);
        m_Flight->GetLayout()->SetAnchoredPosition(PlaceOf(*ListLevel[level - 2]) -
                                                   PlaceOf(*ListLevel[level - 1]));
        m_NewLevel = level;
    }
    UILevelInfo& node = *ListLevel[level - 1];
    node.OnSetLevelSelect();
    node.UpdateStarByGameMode();
    node.ChangeViewMainMenyByGameMode();
}

Routine LevelActiveManager::TravelTo(int level)
{
    GetObject().Get<MapScroller>()->GlideTo(ScrolledTo(level), kRestBeforeTravel);
    co_await Seconds(kRestBeforeTravel);
    if (!IsShowAllLevelButton) { // a gift or a lesson came over the map
        m_NewLevel = level;
        co_return;
    }
    _PathLines[level - 2]->StartFill();
    Tween::MoveAnchored(*m_Flight, {}, kTravelSeconds).With(Ease::InOutSine);
}

bool LevelActiveManager::HasShipArrived() const
{
    return m_Flight->GetLayout()->AnchoredPosition() == Vector2{};
}

// With this level in the middle of the screen.
float LevelActiveManager::ScrolledTo(int level) const
{
    return Canvas::kWidth / 2.f - PlaceOf(*ListLevel[level - 1]).x;
}

void LevelActiveManager::StoreOpenFlags() const
{
    for (int level = 1; level <= TotalLevel; ++level)
        Preferences::SetInt(OpenFlagKey(level), level < _LevelLast ? 1 : 0);
}

int LevelActiveManager::GetLevelPassMax() const
{
    return ProfileManager::Instance->GetLevelPass();
}

bool LevelActiveManager::FirstActive(int level)
{
    return Preferences::GetInt(OpenFlagKey(level)) == 0;
}

void LevelActiveManager::ActiveSelectedLevel(int level)
{
    const int index = std::clamp<int>(level - 1, 0, static_cast<int>(std::ssize(ListLevel)) - 1);
    _SelectedPoint->SetPosition(ListLevel[index]->GetObject().Position());
}

// --- Each frame, and when popups come and go.

void LevelActiveManager::ShowShip()
{
    m_Ship->m_Sprite =
        GameManager::Instance->GetPieceSprite(Profile().GetPartOfNextFlight(PartType::MAIN), PartType::MAIN);
}

void LevelActiveManager::OnFrame()
{
    if (m_Course->Arrange()) {
        ListLevel[_LevelLast - 1]->SetAvatar();
        ActiveSelectedLevel(Profile().GetSelectedLevel());
    }
    if (!IsShowAllLevelButton)
        return;
    HideWhatIsOutOfView();
    if (m_NewLevel > 0)
        StartRoutine(TravelTo(std::exchange(m_NewLevel, 0)));
}

void LevelActiveManager::HideWhatIsOutOfView()
{
    for (const auto& node : ListLevel)
        ShowInView(node->GetObject(), kNodeMargin);
    for (const auto& boss : _PointBosses)
        ShowInView(*boss, kBossMargin);
}

void LevelActiveManager::OnCheckingPopupToShowLevelButton()
{
    if (GUIManager::Instance->CurrentOpenedPopup().empty())
        OnShowLevelButton();
    else
        OnHideLevelButton();
}

void LevelActiveManager::OnShowLevelButton()
{
    ShowShip(); // he may have chosen another one
    if (!std::exchange(IsShowAllLevelButton, true))
        FadeWay(1.f);
}

void LevelActiveManager::OnHideLevelButton()
{
    if (std::exchange(IsShowAllLevelButton, false))
        FadeWay(0.f).Then([this] {
            for (const auto& node : ListLevel)
                node->GetObject().SetActive(false);
        });
}

Tween& LevelActiveManager::FadeWay(float alpha)
{
    m_Fade.Kill();
    m_Fade = Tween::Value(*this, m_WayAlpha, alpha, kFadeSeconds, [this](float now) {
        m_WayAlpha = now;
        m_Course->FadeWay(now);
        for (Object* mark : {m_Flight->Parent(), _SelectedPoint.Get()})
            if (auto* group = mark ? mark->Get<CanvasGroup>() : nullptr)
                group->m_Alpha = now;
    });
    return m_Fade;
}
