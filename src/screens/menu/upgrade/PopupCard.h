// The album: every kind of card has three levels, each bought once and good for ever; their bonuses add up.
#pragma once

#include "framework/UICanvas.h"

class ScrollRect;

class PopupCard : public UICanvas
{
public:
    void UpdateCardInfo();

    void OnCreate() override;
    void OnStartOpen() override;
    void OnClose() override;
    void Describe(Fields& fields) override;

private:
    Ref<ScrollRect> m_List;
    Ref<Object> _PrefabElement;
};
