// A bar that is filled to a share of its width, with words such as "3/10" on it.
#pragma once

#include "engine/scene/Component.h"

class Picture;
class Text;

class UIProgressBar : public Component
{
public:
    void SetProgress(float share); // more than 1 is 1
    float GetProgress() const { return m_CurrentProgress; }
    void SetTextProgress(const std::string& text);

    void OnEnable() override { SetProgress(m_CurrentProgress); }
    void Describe(Fields& fields) override; // "FullProgressBar", "ProgressBar", "TextProgress"

    Ref<Text> m_TextProgress;

private:
    Ref<Object> m_FullProgressBar;
    Ref<Picture> m_ProgressBar; // what fills it, from its left end
    float m_CurrentProgress = 0.f;
};
