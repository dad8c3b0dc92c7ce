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
    static Battle quiet;
    return s_Running ? *s_Running : quiet;
}
