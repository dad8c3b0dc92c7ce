// A button with the name of a language on it.
#pragma once

#include "engine/scene/Component.h"

class Picture;
class Text;

class UILanguageButton : public Component
{
public:
    void SetLanguageName(const std::string& name);
    void SetButtonImageColor(Color color);

    void Describe(Fields& fields) override;

private:
    Ref<Text> m_LabelLanguageName;
    Ref<Picture> m_ButtonImage;
};
