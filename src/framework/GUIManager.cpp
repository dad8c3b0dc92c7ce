// The screen manager's start, the screens by id, and the panels.
#include "framework/GUIManager.h"

#include "engine/app/Device.h"
#include "engine/data/Templates.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "framework/EventManager.h"
#include "framework/SoundManager.h"

REGISTER_COMPONENT(GUIManager);

void GUIManager::Describe(Fields& fields)
{
    fields("PopupLoading", m_PopupLoading);
}

void GUIManager::OnCreate()
{
    Instance = this;
    GetObject().KeepAcrossScenes();
    FindMainCanvas();
    // Looks the sound manager up at each press, so it may come into being after this one, or be
    // missing.
    Button::s_PressSound = [] {
        if (SoundManager::Instance)
            SoundManager::Instance->PlayButtonClick();
    };
}

void GUIManager::LimitScreen()
{
    constexpr int kMostLines = 1080;
    // A screen of 1440 lines gets a picture of 1080; one of 720 is left alone.
    if (Device::ScreenSize().y > kMostLines)
        Device::SetPictureHeight(kMostLines);
}

void GUIManager::OnStart()
{
    LimitScreen();
    StartRoutine(LoadInitScene());
}

Routine GUIManager::LoadInitScene()
{
    // Added before the load starts, so that the first change isn't missed. The exchange gives back
    // the old flag, so the event goes out once, however many scenes follow.
    Scenes::ActiveChanged().Add(this, [this](const std::string&) {
        if (!std::exchange(isLoadInitScene, true))
            EventManager::TriggerEvent("FirstSceneReady");
    });
    const auto load = Scenes::LoadHeld("InitScene");
    // The scene is held back until progress reaches 0.9, a look per frame, and only then allowed
    // to become active.
    while (load->progress < 0.9f)
        co_await NextFrame();
    load->mayActivate = true;
}

void GUIManager::OnFrame()
{
    ReadBackKey();
}

// --- Screens by id.

void GUIManager::RegisterUI(UICanvas* screen)
{
    // The latest screen with an id takes the place of the one before.
    m_GUIMap[screen->ID()] = screen;
}

bool GUIManager::RemoveUICanvas(const UICanvas* screen)
{
    const auto found = m_GUIMap.find(screen->ID());
    // A successor may have its place already.
    if (found == m_GUIMap.end() || (found->second && found->second != screen))
        return false;
    m_GUIMap.erase(found);
    return true;
}

UICanvas* GUIManager::GetUICanvasByID(UIID id)
{
    // An entry can outlast its screen; then a new one is made.
    if (const auto found = m_GUIMap.find(static_cast<int>(id)); found != m_GUIMap.end() && found->second)
        return found->second;
    Object* prefab = GetPrefab(id);
    if (!prefab || !m_MainCanvas)
        return nullptr;
    // This doesn't enter the screen in m_GUIMap. RegisterUI does, and until then a second request
    // would make a second copy.
    Object& screen = Instantiate(*prefab, {.parent = m_MainCanvas});
    screen.SetLocalPosition({});
    screen.SetLocalScale({1.f, 1.f, 1.f});
    return screen.Get<UICanvas>();
}

Object* GUIManager::GetPrefab(UIID id)
{
    // Rows without a template name are passed over, so their ids give null.
    for (const UIIDRow& row : kScreens)
        if (row.id == id && !row.templateName.empty())
            return Templates::Find(row.templateName);
    return nullptr;
}

void GUIManager::FindMainCanvas()
{
    m_MainCanvas = FindObject("MainCanvas");
}

// --- Panels.

void GUIManager::ShowUIPanel(UICanvas* panel)
{
    if (!panel)
        return;
    panel->ShowPanel();
    panel->SetLocalPosition({});
    // A panel that is shown again while open stays in the list once.
    if (std::find(m_CurrentOpenPanel.begin(), m_CurrentOpenPanel.end(), panel) == m_CurrentOpenPanel.end())
        m_CurrentOpenPanel.emplace_back(panel);
}

void GUIManager::HideUIPanel(UICanvas* panel)
{
    if (!panel)
        return;
    panel->Hide();
    std::erase(m_CurrentOpenPanel, panel);
}

void GUIManager::ShowPanelMainButtons(bool show)
{
    if (m_PanelMainButton)
        m_PanelMainButton->SetActive(show);
}

void GUIManager::ShowLoading(bool show)
{
    if (m_PopupLoading)
        m_PopupLoading->SetActive(show);
}
