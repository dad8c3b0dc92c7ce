#include "engine/draw/Screen.h"

#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/PictureDevice.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/X11Errors.h"

#include <SDL.h>

namespace {

constexpr Vector2 kReference{1080.f, 1920.f};
constexpr float kPartOfDesktop = 0.9f; // Wayland counts the panel and the window's frame in
constexpr int kPhone = 480;            // points; a phone's screen is no wider, however it is held
constexpr int kFramesToSettle =
    30; // after the window's size changed, before pictures are made for the new one

// Pictures are made for one of these, so that pulling at the window's edge doesn't make them all anew.
float DensityFor(int lines)
{
    const float wanted = static_cast<float>(lines) / kReference.y; // of a 9 to 16 picture
    for (const float density : {0.5f, 0.75f, 1.f})
        if (wanted < density * 1.1f)
            return density;
    return 1.5f;
}

// Without a display server the library falls back to windows that nobody sees. Only who asks for them gets
// them.
bool ShowsNothing()
{
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return (driver == "offscreen" || driver == "dummy") && !SDL_getenv("SDL_VIDEODRIVER");
}

bool IsPhone(int display)
{
    SDL_Rect area;
    return SDL_GetDisplayBounds(display, &area) == 0 && std::min(area.w, area.h) <= kPhone;
}

Image WithBars(Image picture, const Rect& place, Vector2 size)
{
    if (place.width == size.x && place.height == size.y)
        return picture;
    Image whole(static_cast<int>(size.x), static_cast<int>(size.y));
    std::ranges::fill(whole.pixels, Pixel{0, 0, 0, 255});
    for (int y = 0; y < picture.height; ++y)
        std::copy_n(&picture.At(0, y), picture.width,
                    &whole.At(static_cast<int>(place.x), static_cast<int>(place.y) + y));
    return whole;
}

} // namespace

struct Screen::Device
{
    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    std::unique_ptr<PictureDevice> picture;
    DrawList list;
    bool waits = false; // for the display, with each picture
    int lines = 0;      // asked for; 0 is the window's own
    int framesOfHeight = kFramesToSettle, lastHeight = 0;
    Vector2 size = kReference; // without a window

    ~Device()
    {
        TextureDevice::current = nullptr;
        picture.reset();
        if (renderer)
            SDL_DestroyRenderer(renderer);
        if (window) {
            SDL_DestroyWindow(window);
            SDL_QuitSubSystem(SDL_INIT_VIDEO);
        }
    }

    // The picture's place in an area. In whole pixels, or all of it would be blurred.
    static Rect Fit(Vector2 area)
    {
        constexpr float kLowest = Camera::kLowest / Camera::kWidth,
                        kHighest = Camera::kHighest / Camera::kWidth;
        const Vector2 size{std::round(std::min(area.x, area.y / kLowest)),
                           std::round(std::min(area.y, area.x * kHighest))};
        return {std::floor((area.x - size.x) / 2.f), std::floor((area.y - size.y) / 2.f), size.x, size.y};
    }
    // The same, and the view takes its shape.
    static Rect Fill(Vector2 area)
    {
        const Rect place = Fit(area);
        if (place.width >= 1.f)
            Camera::SetShape(place.height / place.width);
        return place;
    }
    // As high as a 9 to 16 picture of this width.
    static int LinesOf(const Rect& place)
    {
        return static_cast<int>(std::lround(place.width * kReference.y / kReference.x));
    }
    Vector2 Pixels() const
    {
        if (!window)
            return size;
        int width = 0, height = 0;
        SDL_GetRendererOutputSize(renderer, &width, &height);
        return {static_cast<float>(width), static_cast<float>(height)};
    }

    void MakeList(int width)
    {
        list.Clear();
        list.pixelsPerUnit = static_cast<float>(width) / Camera::kWidth;
        Renderer::DrawAll(list);
        const Rect view = Camera::View();
        list.Finish(view);
        const float scale = list.pixelsPerUnit;
        for (DrawVertex& vertex : list.vertices)
            vertex.position = {(vertex.position.x - view.x) * scale,
                               (view.Top() - vertex.position.y) * scale};
        for (Rect& clip : list.clips)
            clip = {(clip.x - view.x) * scale, (view.Top() - clip.Top()) * scale, clip.width * scale,
                    clip.height * scale};
    }

    void Draw(int width, int height)
    {
        MakeList(width);
        picture->Draw(list, width, height);
    }

    void FollowHeight(int height)
    {
        framesOfHeight = height == lastHeight ? framesOfHeight + 1 : 0;
        lastHeight = height;
        if (framesOfHeight == kFramesToSettle)
            Sprites::SetDensity(DensityFor(height));
    }
};

Screen::Screen() : m_Device(std::make_unique<Device>()) {}
Screen::~Screen() = default;

std::unique_ptr<Screen> Screen::WithoutWindow()
{
    std::unique_ptr<Screen> screen(new Screen);
    screen->m_Device->picture = std::make_unique<MemoryDevice>(nullptr);
    Camera::SetShape(kReference.y / kReference.x);
    TextureDevice::current = screen->m_Device->picture.get();
    return screen;
}

std::unique_ptr<Screen> Screen::OpenWindow(const std::string& title)
{
    const auto fail = [] {
        Log::Error(std::string("The game needs a display, and there is none that can be used: ") +
                   SDL_GetError());
        return nullptr;
    };
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // the tap that raises the window counts
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return fail();
    // The library asks X11 first, where a phone's windows have one pixel for each point.
    if (IsPhone(0) && SDL_getenv("WAYLAND_DISPLAY")) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "wayland,x11");
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
            return fail();
    }
    // Where a desktop refuses to draw a frame there is none: SDL 2.32 would wait for ever for its own. Set before the library's
    // start, this would take the frames of GNOME's windows too.
    SDL_SetHint(SDL_HINT_VIDEO_WAYLAND_ALLOW_LIBDECOR, "0");
    SDL_StopTextInput(); // begun by the library: a phone's keyboard would rise whenever the player comes back
    if (ShowsNothing()) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        SDL_SetError("neither X11 nor Wayland answers; is DISPLAY set?");
        return fail();
    }
    OutliveX11Errors();
    SDL_Rect desktop{0, 0, 1080, 1920};
    SDL_GetDisplayUsableBounds(0, &desktop);
    const float scale = kPartOfDesktop * std::min(static_cast<float>(desktop.w) / kReference.x,
                                                  static_cast<float>(desktop.h) / kReference.y);

    std::unique_ptr<Screen> screen(new Screen);
    Device& device = *screen->m_Device;
    device.window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                     static_cast<int>(std::lround(kReference.x * scale)),
                                     static_cast<int>(std::lround(kReference.y * scale)),
                                     SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!device.window) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return fail();
    }
    device.renderer =
        SDL_CreateRenderer(device.window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    // Another machine's chip can't draw into pictures. Nor may the library use it to show what the processor has drawn.
    if (device.renderer && !SDL_RenderTargetSupported(device.renderer)) {
        SDL_DestroyRenderer(std::exchange(device.renderer, nullptr));
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }
    if (!device.renderer)
        device.renderer = SDL_CreateRenderer(device.window, -1, SDL_RENDERER_SOFTWARE);
    if (!device.renderer)
        return fail();
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(device.renderer, &info);
    device.waits = info.flags & SDL_RENDERER_PRESENTVSYNC;
    if (info.flags & SDL_RENDERER_ACCELERATED)
        device.picture = std::make_unique<ChipDevice>(device.renderer);
    else
        device.picture = std::make_unique<MemoryDevice>(device.renderer);
    TextureDevice::current = device.picture.get();
    Sprites::SetDensity(DensityFor(Device::LinesOf(Device::Fill(device.Pixels()))));
    return screen;
}

void Screen::DrawFrame()
{
    Device& device = *m_Device;
    if (!device.window) {
        if (m_Measures) {
            device.MakeList(static_cast<int>(device.size.x));
            PictureDevice::ReadTextures(device.list);
        }
        return;
    }
    const Rect place = Device::Fill(device.Pixels());
    if (place.width < 1.f || place.height < 1.f)
        return; // minimised
    const int lines = device.lines > 0 ? device.lines : Device::LinesOf(place);
    device.FollowHeight(lines);
    const float scale = static_cast<float>(lines) / static_cast<float>(Device::LinesOf(place));
    device.Draw(static_cast<int>(std::lround(place.width * scale)),
                static_cast<int>(std::lround(place.height * scale)));
    SDL_SetRenderDrawColor(device.renderer, 0, 0, 0, 255);
    SDL_RenderClear(device.renderer);
    device.picture->Show(place);
    SDL_RenderPresent(device.renderer);
}

bool Screen::SavePicture(const std::string& pngPath, int lines)
{
    const Vector2 window = m_Device->Pixels();
    const Vector2 size = lines > 0 ? Vector2{std::round(window.x * static_cast<float>(lines) / window.y),
                                             static_cast<float>(lines)}
                                   : window;
    const Rect place = Device::Fit(size);
    m_Device->Draw(static_cast<int>(place.width), static_cast<int>(place.height));
    if (Images::SavePng(WithBars(m_Device->picture->Read(), place, size), pngPath))
        return true;
    Log::Error("can't write the picture " + pngPath + ": " + SDL_GetError());
    return false;
}

void Screen::SetPictureHeight(int lines)
{
    m_Device->lines = std::max(0, lines);
    if (m_Device->window && lines > 0)
        Sprites::SetDensity(DensityFor(lines));
}

Vector2 Screen::WindowSize() const
{
    return m_Device->Pixels();
}

void Screen::SetSizeWithoutWindow(Vector2 pixels)
{
    m_Device->size = pixels;
    Device::Fill(pixels);
}

Vector2 Screen::ToView(Vector2 windowPoint) const
{
    Vector2 size = m_Device->size;
    if (m_Device->window) {
        int width = 0, height = 0;
        SDL_GetWindowSize(m_Device->window, &width, &height);
        size = {static_cast<float>(width), static_cast<float>(height)};
    }
    const Rect place = Device::Fit(size);
    return {(windowPoint.x - place.x) / place.width, 1.f - (windowPoint.y - place.y) / place.height};
}

void Screen::SetInFront(bool isInFront)
{
    // Wayland takes few pictures of a hidden window, perhaps one a second, and a duel or an event would wait for each.
    if (std::exchange(m_IsInFront, isInFront) != isInFront && m_Device->waits)
        SDL_RenderSetVSync(m_Device->renderer, isInFront);
}

bool Screen::IsOnPhone() const
{
    return IsPhone(SDL_GetWindowDisplayIndex(m_Device->window));
}

int Screen::DrawCalls() const
{
    return static_cast<int>(m_Device->list.batches.size());
}
