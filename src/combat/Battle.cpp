#include "combat/Battle.h"

namespace {
Battle* s_Running = nullptr;
} // namespace

Battle::Battle()
{
    s_Running = this;
}

Battle::~Battle()
{
    if (s_Running == this)
        s_Running = nullptr;
}

Battle& Battle::Get()
{
    if (s_Running)
        return *s_Running;
    static Battle quiet;
    return quiet;
}
