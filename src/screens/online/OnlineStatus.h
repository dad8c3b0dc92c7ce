// Stands in place of an online page's content: that it is on its way, or why it isn't there, with a button to try again.
#pragma once

#include "engine/scene/Component.h"

class Text;

class OnlineStatus : public Component
{
public:
    void Show(int text, bool isProblem);
    void Hide();
    void Describe(Fields& fields) override;

private:
    Ref<Object> m_Spinner, m_Retry;
    Ref<Text> m_Words;
};
