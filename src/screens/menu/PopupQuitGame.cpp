#include "screens/menu/PopupQuitGame.h"

#include "engine/app/Device.h"
#include "engine/ui/Button.h"
#include "framework/GUIManager.h"

REGISTER_COMPONENT(PopupQuitGame);

void PopupQuitGame::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("btCancel", _btCancel)("btYes", _btYes);
}

void PopupQuitGame::OnStart()
{
    GUIManager::AddClickEvent(_btCancel, [this] { OnCancel(); });
    GUIManager::AddClickEvent(_btYes, [this] { QuitGame(); });
}

void PopupQuitGame::QuitGame()
{
    if (!IsLeaving())
        Device::Quit();
}
