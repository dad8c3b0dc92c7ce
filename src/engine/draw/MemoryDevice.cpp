#include "engine/draw/PictureDevice.h"

#include <SDL.h>

#include <thread>

namespace {
constexpr int kMostHelpers = 4;

PaintArea ClipOf(const DrawList& list, const DrawList::Batch& batch, PaintArea area)
{
    if (batch.clip < 0)
        return area;
    const Rect& clip = list.clips[batch.clip];
    return {std::max(area.left, static_cast<int>(std::lround(clip.x))),
            std::max(area.top, static_cast<int>(std::lround(clip.y))),
            std::min(area.right, static_cast<int>(std::lround(clip.Right()))),
            std::min(area.bottom, static_cast<int>(std::lround(clip.Top())))};
}
} // namespace

void PictureDevice::ReadTextures(const DrawList& list)
{
    for (const DrawList::Batch& batch : list.batches)
        if (batch.texture)
            batch.texture->Ready();
}

MemoryDevice::~MemoryDevice()
{
    if (m_Shown)
        SDL_DestroyTexture(m_Shown);
}

void MemoryDevice::Draw(DrawList& list, int width, int height)
{
    if (m_Picture.width != width || m_Picture.height != height)
        m_Picture = Image(width, height);
    std::fill(m_Picture.pixels.begin(), m_Picture.pixels.end(), Pixel(0, 0, 0, 255));
    ReadTextures(list);

    // Each helper paints a band of its own.
    const auto paintBand = [&](int top, int bottom) {
        for (const DrawList::Batch& batch : list.batches) {
            const Texture* texture = batch.texture;
            if (texture && texture->image.IsEmpty())
                continue;
            Paint(m_Picture, ClipOf(list, batch, {0, top, width, bottom}),
                  {texture ? &texture->image : nullptr, batch.multiply, !texture || texture->smooth,
                   &list.vertices[batch.firstVertex], &list.indices[batch.firstIndex], batch.indexCount});
        }
    };
    const int bands = std::clamp(static_cast<int>(std::thread::hardware_concurrency()), 1, kMostHelpers);
    std::vector<std::thread> helpers;
    for (int band = 1; band < bands; ++band)
        helpers.emplace_back(paintBand, height * band / bands, height * (band + 1) / bands);
    paintBand(0, height / bands);
    for (std::thread& helper : helpers)
        helper.join();
}

void MemoryDevice::Show(const Rect& place)
{
    int width = 0, height = 0;
    if (m_Shown)
        SDL_QueryTexture(m_Shown, nullptr, nullptr, &width, &height);
    if (width != m_Picture.width || height != m_Picture.height) {
        if (m_Shown)
            SDL_DestroyTexture(m_Shown);
        m_Shown = SDL_CreateTexture(m_Renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STREAMING,
                                    m_Picture.width, m_Picture.height);
        SDL_SetTextureScaleMode(m_Shown, SDL_ScaleModeLinear);
    }
    SDL_UpdateTexture(m_Shown, nullptr, m_Picture.pixels.data(), m_Picture.width * 4);
    const SDL_FRect target{place.x, place.y, place.width, place.height};
    SDL_RenderCopyF(m_Renderer, m_Shown, nullptr, &target);
}
