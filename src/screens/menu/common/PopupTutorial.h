// Somebody tells the player what to do next: a bubble that types its words. A tap completes them; the next one, or two
// seconds, closes it and raises "IsCloseTut".
//
//     auto* lesson = GUIManager::Instance->GetScreen<PopupTutorial>(UIID::Tutorial);
//     GUIManager::Instance->ShowUIPopup(lesson, false);
//     lesson->SpeakOf(*button);
//     lesson->Show(text);
#pragma once

#include "framework/UICanvas.h"

class Button;
class Text;

class PopupTutorial : public UICanvas
{
public:
    void SetPos(int pos);                // 1 high, 2 in the middle, 3 low on the screen
    void SpeakOf(const Object& control); // beside it, so that both are seen
    void Show(const std::string& infomation);

    void OnClose() override;
    void OnCreate() override { Init(false); }
    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    Routine Type();

    Ref<Button> _btBlocker; // the whole screen
    Ref<Text> _txtView;
    Ref<Object> _rectTransform; // the bubble
    Ref<Object> m_More;         // shown when there is nothing left to type
    bool _enableClose = false;  // the next tap closes
};
