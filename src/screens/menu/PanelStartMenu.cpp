#include "screens/menu/PanelStartMenu.h"

#include "engine/app/Input.h"
#include "engine/core/Preferences.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Touch.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "framework/SpineTextureManager.h"
#include "match/GameManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PanelStartMenu);

namespace {
constexpr const char* kMainMenu = "MainMenu";
constexpr const char* kFirstLevel = "Level_Scene";

// Opens what the next scene begins with. The title is gone by then.
struct HandOver : Trackable
{
    static void To(const std::string& nextScene)
    {
        const auto handOver = std::make_shared<HandOver>();
        Scenes::ActiveChanged().Add(handOver.get(), [handOver, nextScene](const std::string&) {
            const auto alive = handOver;
            Scenes::ActiveChanged().Remove(alive.get());
            Open(nextScene);
        });
    }
    static void Open(const std::string& scene)
    {
        GUIManager& screens = *GUIManager::Instance;
        screens.FindMainCanvas();
        if (scene == kMainMenu) {
            SoundManager::Instance->PlayMenuBG();
            screens.ShowUIPanel(UIID::MAIN_MENU);
            screens.ShowUIPanel(UIID::MAIN_QUEST);
            EventManager::TriggerEvent("UpdateMainQuestContent");
        } else {
            SoundManager::Instance->StopAllBackgroundSound();
        }
        GameManager::Instance->SetSceneName(scene);
    }
};
} // namespace

void PanelStartMenu::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("FadeImage", m_FadeImage)("BarLoading", m_BarLoading)("GrMain", m_GrMain)("GrLoad", m_GrLoad);
    fields("Logos", m_Logos);
}

void PanelStartMenu::OnStart()
{
    SoundManager::Instance->PlayMenuBG();
    GameManager::Instance->LoadTimeCurrent();
    // The first time, this starts the clock of the daily offers.
    Profile().GetDateTimeSellPieceDevice();
    auto language = static_cast<std::size_t>(GameManager::Instance->GetCurrentLanguage());
    if (language >= m_Logos.size()) // it has none of its own
        language = 0;
    for (std::size_t i = 0; i < m_Logos.size(); ++i)
        m_Logos[i]->SetActive(i == language);
}

void PanelStartMenu::OnFrame()
{
    // A tap on a question that lies over it is only the answer, and so is the second half of a double tap.
    if (!Input::PointerWentDown() || GUIManager::Instance->IsBackkeyHeld() || Touches::IsHasty())
        return;
    if (!std::exchange(m_IsTap, true))
        OnStartGame();
}

void PanelStartMenu::OnStartGame()
{
    SdkProxyController::LogEvent("Taptostart");
    SoundManager::Instance->PlayButtonClick();
    GUIManager::Instance->HoldBackkey(this, true); // its question would lie over a flight that runs on
    m_GrMain->SetActive(false);
    m_GrLoad->SetActive(true);
    const bool isNewPlayer = Preferences::GetInt("key_first_time") == 0 && Profile().m_IndexLevelPass == 0;
    if (isNewPlayer) {
        Preferences::SetInt("key_first_time", 1);
        ProfileManager& player = *ProfileManager::Instance;
        player.SelectMainPart(1);
        player.SelectShieldPart(1);
        player.SelectSubPart(1);
    }
    StartRoutine(LoadNextScene(isNewPlayer ? kFirstLevel : kMainMenu));
}

Routine PanelStartMenu::LoadNextScene(std::string nextScene)
{
    constexpr float kBarStep = 0.02f, kFadeStep = 0.05f;
    HandOver::To(nextScene);
    const std::shared_ptr<SceneLoad> load = Scenes::LoadHeld(nextScene);
    for (float filled = kBarStep; filled <= 1.f + kBarStep; filled += kBarStep) {
        m_BarLoading->m_FillAmount = filled;
        co_await NextFrame();
    }
    SpineTextureManager::Instance->LoadPermanentMaterial();
    if (nextScene == kFirstLevel)
        SpineTextureManager::Instance->LoadBackgroundMaterialByName(1);
    while (load->progress < 0.9f)
        co_await NextFrame();
    m_FadeImage->GetObject().SetActive(true);
    while (m_FadeImage->m_Color.a < 1.f) {
        m_FadeImage->m_Color.a += kFadeStep;
        co_await NextFrame();
    }
    load->mayActivate = true;
}
