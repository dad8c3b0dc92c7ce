#include "platform/sdk/Toast.h"

#include "engine/anim/Tween.h"
#include "engine/data/Fields.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(Toast);

void Toast::Describe(Fields& fields)
{
    fields("Pill", m_Pill);
}

void Toast::ShowMessage(const std::string& message)
{
    if (s_Shown)
        s_Shown->GetObject().Destroy();
    if (Object* toast = Instantiate("Toast")) {
        s_Shown = toast->Get<Toast>();
        toast->GetInChildren<Text>()->m_Text = message;
    }
}

void Toast::OnStart()
{
    constexpr float kSeconds = 2.f, kFade = 0.3f;
    Tween::Fade(*m_Pill, 0.f, kFade).Delay(kSeconds).RealTime().Then(*this, [this] {
        GetObject().Destroy();
    });
}
