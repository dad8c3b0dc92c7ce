// A few words over everything else, gone after a moment. They stop no touch. A phone's system brings its own; this one
// stands in on the desktop.
#pragma once

#include "engine/scene/Component.h"

#include <string>

class Text;

class Toast : public Component
{
public:
    static void ShowMessage(const std::string& message); // in place of one that still stands

    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    static inline Ref<Toast> s_Shown;
    Ref<Text> m_Message;
};
