// A short line over the lower part of the screen. It goes by itself after a moment, or when the next one comes.
#pragma once

#include "engine/scene/Component.h"

#include <string>

class Toast : public Component
{
public:
    static void ShowMessage(const std::string& message);

    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    static inline Ref<Toast> s_Shown;
    Ref<Object> m_Pill;
};
