// Covers the change from one scene to the next, with a tip for the way and a ring that keeps moving. It lies on the
// canvas that survives the change.
#pragma once

#include "framework/UICanvas.h"

class Picture;
class Text;

class PopupLoading : public UICanvas
{
public:
    void SetTip(const std::string& tip);

    void OnOpened() override { m_Fill = kFillStart; }
    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    static constexpr float kFillStart = 0.85f;
    Ref<Text> m_TextTip;
    Ref<Picture> m_ImageLoading;
    float m_Fill = kFillStart;
};
