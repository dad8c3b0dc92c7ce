// A button that leads to another screen. As long as that screen doesn't exist, the button looks quietly closed: darker,
// with a small lock and no badge. It lights up by itself once there is such a screen.
#pragma once

#include "engine/ui/Button.h"
#include "framework/UIID.h"

class Picture;

class ScreenButton : public Button
{
public:
    bool IsOpen() const { return m_IsOpen; }
    // Something is to be had behind it.
    void ShowBadge(bool show);

    Ref<Picture> m_Icon;

    void OnEnable() override;
    void Frame(ElementFrame& frame) override;
    void Describe(Fields& fields) override; // "Screen", "Icon", "Badge", "Lock"

private:
    UIID m_Screen{};
    Ref<Object> m_Badge, m_Lock;
    bool m_IsOpen = true;
};
