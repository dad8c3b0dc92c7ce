#include "engine/draw/X11Errors.h"

#include <SDL.h>
#include <string_view>

namespace {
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
}
