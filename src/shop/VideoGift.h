// Gold or gems for watching a video, once every five minutes.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

class Text;

class VideoGift : public Component
{
public:
    void OnWatch();

    void OnEnable() override;
    void OnFrame() override { ShowState(); }
    void Describe(Fields& fields) override;

private:
    double SecondsLeft() const; // until the next one
    void OnVideoSuccess();
    void ShowState();

    std::string m_Key; // a preference: when the last one paid
    bool m_IsGems = false;
    int m_Amount = 0;
    int m_WordsId = 0; // the text for the amount
    Ref<Text> m_Words, m_Countdown;
    Ref<Object> m_Button;
};
