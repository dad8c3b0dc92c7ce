#include "screens/menu/map/UILevelInfo.h"

#include "engine/anim/Tween.h"
#include "engine/data/Fields.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/SoundManager.h"
#include "profile/CampaignLevels.h"
#include "profile/ProfileManager.h"
#include "screens/menu/PanelMainMenu.h"
#include "screens/menu/map/LevelActiveManager.h"

REGISTER_COMPONENT(UILevelInfo);

namespace {
constexpr int kStarsOfARow = 3;
constexpr float kStarStep = 40.f, kStarSize = 32.f;
constexpr float kStarsOverNode = 60.f, kStarsOverBoss = 120.f;
constexpr float kDimmed = 0.4f;
constexpr float kPressSeconds = 0.05f;
constexpr Vector2 kAvatarBeside{100.f, 50.f};
} // namespace

void UILevelInfo::Describe(Fields& fields)
{
    fields("StarViewContent", _StarViewContent)("TxtLevelIndex", _TxtLevelIndex)("Number", m_Number);
    fields("EarnedStars", m_EarnedStars);
}

void UILevelInfo::OnCreate()
{
    GetObject().Get<Button>()->m_Clicked.Add(this, [this] { OnSelect(); });
}

void UILevelInfo::SetUp(int level, const std::vector<SpriteRef>& sprites, const Ref<Object>& starPrefab,
                        const Ref<PanelMainMenu>& mainMenu)
{
    _IndexLevel = level;
    _IsLevelBoss = CampaignLevels::HasBoss(level);
    _SpriteActive = sprites;
    _StarPrefab = starPrefab;
    _PanelMainMenu = mainMenu;
    m_Number->m_Text = std::to_string(level);
    Vector3 stars = _StarViewContent->LocalPosition();
    stars.y = _IsLevelBoss ? kStarsOverBoss : kStarsOverNode;
    _StarViewContent->SetLocalPosition(stars);
}

void UILevelInfo::ShowState(State state)
{
    auto& picture = *GetObject().Get<Picture>();
    picture.m_Sprite = _SpriteActive[state];
    picture.TakeNativeSize();
    _TxtLevelIndex->SetActive(state != LOCKED);
    _StarViewContent->SetActive(state != LOCKED);
}

void UILevelInfo::ActiveLevel()
{
    LoadStarView();
    ShowState(OPEN);
}

void UILevelInfo::DisActiveLevel()
{
    _IsSelect = false;
    ClearStars();
    ShowState(LOCKED);
}

void UILevelInfo::SetAvatar()
{
    _PanelMainMenu->SetAvatarPosition(GetObject().GetLayout()->AnchoredPosition() + kAvatarBeside);
}

// --- Stars: marks 0 to 2 are the normal row, the next three the hard one, the last three the crazy one. A row is there once
// the difficulty below it has a star.

void UILevelInfo::ClearStars()
{
    for (Object* star : _StarViewContent->Children())
        star->Destroy();
}

void UILevelInfo::LoadStarView()
{
    ClearStars();
    const auto stars = Profile().GetStarProgressByLevel(_IndexLevel);
    _starNormal = stars[0];
    _starHard = stars[1];
    _starCrazy = stars[2];
    VisibleStar(GameMode::NORMAL, _starNormal);
    if (_starNormal >= 1)
        VisibleStar(GameMode::HARD, _starHard);
    if (_starNormal >= 1 && _starHard >= 1)
        VisibleStar(GameMode::CRAZY, _starCrazy);
}

void UILevelInfo::VisibleStar(GameMode mode, int count)
{
    const auto row = static_cast<std::size_t>(mode);
    for (int i = 0; i < kStarsOfARow; ++i) {
        Object& star = Instantiate(*_StarPrefab, {.parent = _StarViewContent});
        star.SetLocalScale(1.f);
        star.GetLayout()->SetSize({kStarSize, kStarSize});
        star.SetLocalPosition({kStarStep * static_cast<float>(i), kStarStep * static_cast<float>(row)});
        if (i < count) {
            star.Get<Picture>()->m_Sprite = m_EarnedStars[row];
            star.Get<Picture>()->m_Color = {};
        }
    }
}

void UILevelInfo::LoadStarByMode(int mode)
{
    const int marks = _StarViewContent->ChildCount();
    if (marks <= kStarsOfARow)
        return;
    for (int i = 0; i < marks; ++i)
        _StarViewContent->Child(i)->Get<Picture>()->m_Color.a = i / kStarsOfARow == mode - 1 ? 1.f : kDimmed;
}

void UILevelInfo::UpdateStarByGameMode()
{
    LoadStarByMode(static_cast<int>(Profile().GetSelectedGameModeByLevel(_IndexLevel)) + 1);
}

void UILevelInfo::_OnSelectMode(int mode)
{
    if (!_IsSelect)
        return;
    const GameMode chosen = mode == 1 ? GameMode::NORMAL : mode == 2 ? GameMode::HARD : GameMode::CRAZY;
    Profile().SetSelectedGameModeByLevel(_IndexLevel, static_cast<int>(chosen));
    LoadStarByMode(mode);
}

void UILevelInfo::ChangeViewMainMenyByGameMode()
{
    _PanelMainMenu->SetGameModeMax(static_cast<int>(CampaignLevels::HardestOpen(_starNormal, _starHard)) + 1);
    _PanelMainMenu->ChangeViewGameModeByLevel();
}

// --- Selection.

void UILevelInfo::OnSelect()
{
    if (_IsSelect || _IndexLevel > _PanelMainMenu->m_LevelActiveManager->GetLevelLast())
        return;
    if (SoundManager* sounds = SoundManager::Instance)
        sounds->PlaySelectMapEffect(GetObject().Position());
    Tween::Scale(GetObject(), 0.9f, kPressSeconds).Then(*this, [this] {
        OnSetLevelSelect();
        UpdateStarByGameMode();
        ChangeViewMainMenyByGameMode();
        Tween::Scale(GetObject(), 1.f, kPressSeconds);
    });
}

void UILevelInfo::OnSetLevelSelect()
{
    // First, since it deselects the node that had the effect, which may be this one.
    _PanelMainMenu->SetSelectedEffect(GetObject(), _IsLevelBoss);
    _PanelMainMenu->SetLevelCurrent(this);
    _PanelMainMenu->m_LevelActiveManager->ActiveSelectedLevel(_IndexLevel);
    _IsSelect = true;
    ShowState(SELECTED);
    Profile().SetSelectedLevel(_IndexLevel);
    _PanelMainMenu->ReadLoadoutAhead();
}

void UILevelInfo::OnCancleSelect()
{
    if (!_IsSelect)
        return; // locked meanwhile
    _IsSelect = false;
    ShowState(OPEN);
    for (Object* star : _StarViewContent->Children())
        star->Get<Picture>()->m_Color.a = 1.f;
}
