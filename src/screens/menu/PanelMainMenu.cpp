#include "screens/menu/PanelMainMenu.h"

#include "engine/data/Templates.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PanelMainMenu);

namespace {
constexpr int kLevelText = 86;
constexpr int kOn = 1, kOff = -1;

// The first one not yet passed, or the last one there is.
int NextLevel()
{
    int level = ProfileManager::Instance->GetLevelPass() + 1;
    while (level > 1 && !Templates::Find("Level_" + std::to_string(level)))
        --level;
    return level;
}
} // namespace

void PanelMainMenu::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ButtonPlay", m_ButtonPlay)("ButtonLanguage", m_ButtonLanguage)("LabelLevel", m_LabelLevel);
    fields("Flag", m_Flag)("Ship", m_Ship)("Sound", m_Sound)("Music", m_Music);
}

void PanelMainMenu::OnStart()
{
    GameManager& game = *GameManager::Instance;
    GUIManager::AddClickEvent(m_ButtonPlay, [this] { Play(); });
    GUIManager::AddClickEvent(m_ButtonLanguage, [this] { ChangeLanguage(); });
    m_Sound->Show(game.GetSoundState() == kOn);
    m_Music->Show(game.GetMusicState() == kOn);
    m_Sound->m_Changed.Add(this, [&game](bool on) { game.SetSoundState(on ? kOn : kOff); });
    m_Music->m_Changed.Add(this, [&game](bool on) { game.SetMusicState(on ? kOn : kOff); });
    const int ship = ProfileManager::Instance->GetUsingPartByPartType(PartType::MAIN);
    m_Ship->m_Sprite = game.GetPieceSprite(ship, PartType::MAIN);
    m_Ship->TakeNativeSize();
    ShowTexts();
    EventManager::StartListening("UpdateText", this, &PanelMainMenu::ShowTexts);
}

void PanelMainMenu::ShowTexts()
{
    GameManager& game = *GameManager::Instance;
    m_LabelLevel->m_Text = game.GetGameTextByID(kLevelText) + " " + std::to_string(NextLevel());
    m_Flag->m_Sprite = Sprites::Find(game.GetCurrentLanguage() == LANGUAGE_ID::CNS ? "flag_CNS" : "flag_EN");
}

void PanelMainMenu::ChangeLanguage()
{
    GameManager& game = *GameManager::Instance;
    game.GetGameData().LoadGameText(game.GetCurrentLanguage() == LANGUAGE_ID::CNS ? LANGUAGE_ID::EN
                                                                                  : LANGUAGE_ID::CNS);
}

void PanelMainMenu::Play()
{
    ProfileManager& player = *ProfileManager::Instance;
    player.SetCurrentPlayMode(PlayMode::PM_CAMPAIGN);
    player.GetMyProfile().SetSelectedLevel(NextLevel());
    GameManager::Instance->ChangeScene("Level_Scene");
}
