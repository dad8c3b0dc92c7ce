// X11's library ends the process as soon as anything is wrong. Other desktops have no such habit.
#pragma once

// From now on a request that the desktop refuses costs only itself. To make a renderer is one where the chip's driver is broken:
// after its update until the machine restarts, or over a network. The next renderer may still do.
void OutliveX11Errors();

// When the desktop itself is gone, at a log-out for example, the process still ends. This is what it does before.
void SetLastWords(void (*lastWords)());
