// Somebody tells the player what to do next: a bubble that types its words. A tap completes them; the next one, or two
// seconds, closes it and raises "IsCloseTut".
//
//     auto* lesson = GUIManager::Instance->GetScreen<PopupTutorial>(UIID::Tutorial);
//     GUIManager::Instance->ShowUIPopup(lesson, false);
//     lesson->SetPos(3);
//     lesson->Show(text);
#pragma once

#include "framework/UICanvas.h"

class Button;
class SkeletonPicture;
class Text;

class PopupTutorial : public UICanvas
{
public:
    void SetPos(int pos); // 1 high, 2 in the middle, 3 low on the screen
    void Show(const std::string& infomation);

    void OnClose() override;
    void OnCreate() override { Init(false); }
    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    Routine Type();
    void Animate(const char* animation);

    Ref<Button> _btBlocker;
    Ref<Text> _txtView;
    Ref<Object> _rectTransform; // the bubble
    Ref<SkeletonPicture> _animNPC;
    std::u32string _Infomation;
    std::size_t _IndexString = 0; // so many characters are shown
    bool _enableClose = false;    // the next tap closes
};
