// A notice of one main quest over a match: what it asks, how far it is, a tick when it is done. It comes and goes by the
// animation of its template.
#pragma once

#include "engine/scene/Component.h"

class BaseQuest;
class Picture;
class Text;
class UIProgressBar;

class UINotifiQuestIngame : public Component
{
public:
    void Setup(const BaseQuest& quest);
    void Show();
    // For the template: it has gone again.
    void OnDisappearAnimationCompleted();

    // Chinese has no blanks to break lines at.
    static std::string AutoWrap(const std::string& text);

    void Describe(Fields& fields) override; // the names below without m_

    bool IsShowing = false;

private:
    Ref<Object> m_ImageQuestIcon;     // stands for every quest
    Ref<Picture> m_ImageQuestRequire; // the booster that is to be used, in its place
    Ref<Object> m_ImageCompleted;
    Ref<Text> m_TextDescription;
    Ref<UIProgressBar> m_UIProgressBar;
};
