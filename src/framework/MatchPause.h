// The match's own pause. Ships, bullets, spawners, camera and items stand still while it is on, with their routines and
// delayed calls (see Component::IsHeld); time, screens and contacts go on.
#pragma once

namespace MatchPause {

inline bool s_On = false;

inline bool IsOn()
{
    return s_On;
}
inline void Set(bool on)
{
    s_On = on;
}

} // namespace MatchPause
