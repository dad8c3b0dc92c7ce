#include "platform/sdk/Toast.h"

#include "engine/anim/Tween.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(Toast);

void Toast::Describe(Fields& fields)
{
    fields("Message", m_Message);
}

void Toast::ShowMessage(const std::string& message)
{
    if (s_Shown)
        s_Shown->GetObject().Destroy();
    Object* object = Instantiate("Toast");
    s_Shown = object ? object->Get<Toast>() : nullptr;
    if (s_Shown)
        s_Shown->m_Message->m_Text = message;
}

void Toast::OnStart()
{
    constexpr float kComes = 0.15f, kStays = 2.f, kGoes = 0.3f;
    Tween::Fade(GetObject(), 1.f, kComes).RealTime();
    Tween::Fade(GetObject(), 0.f, kGoes).Delay(kComes + kStays).RealTime().Then(*this, [this] {
        GetObject().Destroy();
    });
}
