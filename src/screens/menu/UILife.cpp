#include "screens/menu/UILife.h"

#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(UILife);

namespace {
constexpr int kPlenty = 6; // lives; nobody needs more
} // namespace

void UILife::Describe(Fields& fields)
{
    fields("TxtHour", _TxtHour)("TxtLife", _TxtLife)("ButtonAdd", m_ButtonAdd);
    fields("LifeIcon", _LifeIcon)("SpriteLifeIcon", _SpriteLifeIcon);
}

void UILife::OnStart()
{
    if (m_ButtonAdd)
        GUIManager::AddClickEvent(m_ButtonAdd, [this] { OpenAskLife(); });
    EventManager::StartListening("ConsumeLife", this, [this] {
        Profile().ConsumeLife(1);
        OnUpdateLife();
    });
    EventManager::StartListening("UpdateLife", this, &UILife::OnUpdateLife);
}

void UILife::OnFrame()
{
    _TxtHour->m_Text = Profile().GetTimeToNextAdd();
}

void UILife::OnUpdateLife()
{
    const int lives = Profile().GetCurrentLife();
    _LifeIcon->m_Sprite = _SpriteLifeIcon.at(lives > 0 ? 0 : 1);
    _TxtLife->m_Text = std::to_string(lives) + "/" + std::to_string(Profile().GetMaxLife());
    if (m_ButtonAdd)
        m_ButtonAdd->m_Interactable = lives < kPlenty;
}

void UILife::OpenAskLife()
{
    if (Profile().GetCurrentLife() < kPlenty)
        GUIManager::Instance->OpenUIPopup(UIID::ASK_LIFE, false);
}
