/*
 * Sends a tap on its object's own button to the game manager's OnHome.
 */
#include "screens/menu/WayHome.h"

#include "engine/ui/Button.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"

REGISTER_COMPONENT(WayHome);

void WayHome::OnStart()
{
    GUIManager::AddClickEvent(GetObject().Get<Button>(), [] { GameManager::Instance->OnHome(); });
}
