// A button that leads to another screen. As long as there is no such screen, it is drawn quietly as not yet open; it lights
// up by itself as soon as there is one.
#pragma once

#include "engine/ui/Button.h"
#include "framework/UIID.h"

class ScreenButton : public Button
{
public:
    bool IsOpen() const { return m_IsOpen; }
    // Something is to be had behind it. A closed one has no badge.
    void ShowBadge(bool show);

    void OnEnable() override;
    void Frame(ElementFrame& frame) override;
    void Describe(Fields& fields) override; // the button's, and "Screen", "Badge", "Lock"

private:
    UIID m_Screen{};
    Ref<Object> m_Badge, m_Lock; // there may be none
    bool m_IsOpen = true;
};
