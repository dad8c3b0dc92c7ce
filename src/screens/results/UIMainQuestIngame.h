// A main quest on the result of a match: what it asks, and how far the player is. It only reads the quest.
#pragma once

#include "engine/scene/Component.h"

class BaseQuest;
class Picture;
class Text;
class UIProgressBar;

class UIMainQuestIngame : public Component
{
public:
    void Setup(const BaseQuest& quest); // the words on the bar move once it is done

    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Object> m_ImageQuestIcon;     // stands for every quest
    Ref<Picture> m_ImageQuestRequire; // the booster that is to be used, in its place
    Ref<UIProgressBar> m_UIProgress;
    Ref<Text> m_TextMissionDes;
};
