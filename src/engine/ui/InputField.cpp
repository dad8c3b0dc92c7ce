#include "engine/ui/InputField.h"

#include "engine/app/Device.h"
#include "engine/app/Input.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/QuadMesh.h"

REGISTER_COMPONENT(InputField);

namespace {
Ref<InputField> s_Focused;
constexpr float kRepeatsAfter = 0.4f, kRepeatsEvery = 0.05f; // seconds, of a held Backspace
} // namespace

InputField* InputField::Focused()
{
    return s_Focused;
}

void InputField::Describe(Fields& fields)
{
    fields("Value", m_Value)("Limit", m_Limit)("Interactable", m_Interactable)("Label", m_Label);
    fields("Placeholder", m_Placeholder);
}

void InputField::Set(std::string_view value)
{
    std::string text = PlainLine(value, m_Limit > 0 ? m_Limit : std::string::npos);
    if (text == m_Value)
        return;
    m_Value = std::move(text);
    ShowValue();
    m_Changed.Raise(m_Value);
}

void InputField::ShowValue()
{
    if (m_Label)
        m_Label->m_Text = m_Value;
    if (m_Placeholder)
        m_Placeholder->SetActive(m_Value.empty() && s_Focused != this);
}

void InputField::OnClick(const Touch&)
{
    if (m_Interactable)
        Focus();
}

void InputField::Focus()
{
    if (s_Focused)
        s_Focused->EndTyping();
    s_Focused = this;
    Device::ShowKeyboard(true);
    m_TypedAt = GameTime::RealNow();
    Touches::Select(&GetObject());
    ShowValue();
}

void InputField::EndTyping()
{
    if (s_Focused && s_Focused != this) // one that is destroyed reads as missing
        return;
    s_Focused = nullptr;
    Device::ShowKeyboard(false);
    ShowValue();
}

void InputField::OnFrame()
{
    if (s_Focused != this)
        return;
    // A phone's keyboard moves everything as it goes, also what the finger is on.
    if (Touches::Selected() != &GetObject() && !Input::PointerIsDown()) {
        EndTyping();
        return;
    }
    std::string value = m_Value + std::string(Input::TypedText());
    m_BackspaceHeld = Input::IsDown(Key::Backspace) ? m_BackspaceHeld + GameTime::RealDelta() : 0.f;
    const bool repeats = m_BackspaceHeld > kRepeatsAfter;
    if (repeats)
        m_BackspaceHeld -= kRepeatsEvery;
    if ((Input::WentDown(Key::Backspace) || repeats) && !value.empty()) {
        std::u32string characters = FromUtf8(value);
        characters.pop_back();
        value = ToUtf8(characters);
    }
    if (value != m_Value) {
        m_TypedAt = GameTime::RealNow();
        Set(value);
    }
    if (Input::WentDown(Key::Return)) {
        EndTyping();
        m_Submitted.Raise(m_Value);
    }
}

void InputField::Paint(DrawList& list, const ElementFrame& frame)
{
    const bool blinksOff = std::fmod(GameTime::RealNow() - m_TypedAt, 1.) > 0.5;
    if (s_Focused != this || !m_Label || m_Label->GetObject().Parent() != &GetObject() || blinksOff)
        return;
    const ElementFrame label = frame.Below(m_Label->GetObject());
    const Rect caret = m_Label->Caret({label.rect.width, label.rect.height});
    QuadMesh& mesh = QuadMesh::Begin(label.placing);
    mesh.Add({label.rect.x + caret.x, label.rect.y + caret.y, caret.width, caret.height}, {},
             m_Label->m_Color * frame.tint);
    mesh.Send(list, nullptr);
}
