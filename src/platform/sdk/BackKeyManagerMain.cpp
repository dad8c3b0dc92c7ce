#include "platform/sdk/BackKeyManagerMain.h"

#include "engine/app/Device.h"
#include "engine/app/Input.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "platform/sdk/SdkProxyController.h"

REGISTER_COMPONENT(BackKeyManagerMain);

void BackKeyManagerMain::OnFrame()
{
    if (!Input::WentDown(Key::Escape))
        return;
    UICanvas* top = GUIManager::Instance->GetCurrentPopup();
    if (!top) {
        SoundManager::PlayFx({"popup"});
        SdkProxyController::Exit(&Device::Quit, {});
        return;
    }
    const bool goesBackByItself = top->m_ID == UIID::CARD || top->m_ID == UIID::UPGRADE ||
                                  top->m_ID == UIID::DAILY_QUEST || top->m_ID == UIID::InApp;
    goesBackByItself ? top->OnBack() : top->OnClose();
}
