#include "engine/draw/X11Errors.h"

#include <SDL.h>
#include <cstdlib>
#include <string_view>

namespace {
void (*s_LastWords)() = [] {};

// The game isn't linked to the library: only whose window is X11's has it.
template <class Handler>
void Replace(const char* setter, Handler* handler)
{
    void* library = SDL_LoadObject("libX11.so.6");
    if (void* set = library ? SDL_LoadFunction(library, setter) : nullptr)
        reinterpret_cast<Handler* (*)(Handler*)>(set)(handler);
}
} // namespace

void OutliveX11Errors()
{
    if (SDL_GetCurrentVideoDriver() != std::string_view("x11"))
        return;
    Replace<int(void* desktop, void* error)>("XSetErrorHandler", [](void*, void*) { return 0; });
    Replace<int(void* desktop)>("XSetIOErrorHandler", [](void*) -> int {
        s_LastWords();
        std::_Exit(1); // what else there is still talks to the desktop
    });
}

void SetLastWords(void (*lastWords)())
{
    s_LastWords = lastWords;
}
