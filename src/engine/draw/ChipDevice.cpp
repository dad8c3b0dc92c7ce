#include "engine/draw/PictureDevice.h"

#include "engine/core/Log.h"

#include <SDL.h>

namespace {

// Colours come multiplied by their opacity.
SDL_BlendMode OverBlend()
{
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}
SDL_BlendMode MultiplyBlend()
{
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_DST_COLOR, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDOPERATION_ADD);
}
// Leaves of what is there only the shape of what is drawn.
SDL_BlendMode ShapeBlend()
{
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD);
}

SDL_Texture* AsDevice(void* texture)
{
    return static_cast<SDL_Texture*>(texture);
}

} // namespace

ChipDevice::ChipDevice(SDL_Renderer* renderer) : m_Renderer(renderer) {}

ChipDevice::~ChipDevice()
{
    while (!m_Held.empty())
        Forget(**m_Held.begin());
    if (m_Picture)
        SDL_DestroyTexture(m_Picture);
}

void ChipDevice::Forget(Texture& texture)
{
    if (m_Held.erase(&texture) == 0)
        return;
    if (texture.device)
        SDL_DestroyTexture(AsDevice(texture.device));
    if (texture.silhouette)
        SDL_DestroyTexture(AsDevice(texture.silhouette));
    texture.device = texture.silhouette = nullptr;
}

void ChipDevice::Update(Texture& texture, int x, int y, const Image& image)
{
    if (!texture.device)
        return;
    const SDL_Rect part{x, y, std::min(image.width, texture.width - x),
                        std::min(image.height, texture.height - y)};
    SDL_UpdateTexture(AsDevice(texture.device), &part, image.pixels.data(), image.width * 4);
}

SDL_Texture* ChipDevice::Upload(Texture& texture)
{
    if (texture.device)
        return AsDevice(texture.device);
    if (texture.image.IsEmpty() && texture.load)
        texture.image = texture.load();
    if (texture.image.IsEmpty())
        return nullptr;
    SDL_Texture* made = SDL_CreateTexture(m_Renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                          texture.width, texture.height);
    if (!made) {
        Log::Error("the graphics device has no room for the picture " + texture.name + ": " + SDL_GetError());
        return nullptr;
    }
    SDL_UpdateTexture(made, nullptr, texture.image.pixels.data(), texture.width * 4);
    SDL_SetTextureScaleMode(made, texture.smooth ? SDL_ScaleModeLinear : SDL_ScaleModeNearest);
    texture.image = {}; // the device has them now
    texture.device = made;
    m_Held.insert(&texture);
    return made;
}

SDL_Texture* ChipDevice::MakeTarget(int width, int height)
{
    SDL_Texture* target =
        SDL_CreateTexture(m_Renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    if (target)
        SDL_SetTextureScaleMode(target, SDL_ScaleModeLinear);
    return target;
}

SDL_Texture* ChipDevice::Silhouette(Texture& texture)
{
    SDL_Texture* shape = Upload(texture);
    if (!shape || texture.silhouette)
        return AsDevice(texture.silhouette);
    SDL_Texture* white = MakeTarget(texture.width, texture.height);
    if (!white)
        return nullptr;
    SDL_Texture* before = SDL_GetRenderTarget(m_Renderer);
    SDL_SetRenderTarget(m_Renderer, white);
    SDL_SetRenderDrawColor(m_Renderer, 255, 255, 255, 255);
    SDL_RenderClear(m_Renderer);
    SDL_SetTextureBlendMode(shape, ShapeBlend());
    SDL_RenderCopy(m_Renderer, shape, nullptr, nullptr);
    SDL_SetRenderTarget(m_Renderer, before);
    texture.silhouette = white;
    return white;
}

void ChipDevice::Draw(const DrawList& list, int width, int height)
{
    // First, because making a silhouette changes the target.
    for (const DrawList::Batch& batch : list.batches)
        if (batch.texture)
            batch.silhouette ? Silhouette(*batch.texture) : Upload(*batch.texture);

    if (!m_Picture || m_Width != width || m_Height != height) {
        if (m_Picture)
            SDL_DestroyTexture(m_Picture);
        m_Picture = MakeTarget(width, height);
        m_Width = width;
        m_Height = height;
    }
    SDL_SetRenderTarget(m_Renderer, m_Picture);
    SDL_SetRenderDrawColor(m_Renderer, 0, 0, 0, 255);
    SDL_RenderClear(m_Renderer);
    for (const DrawList::Batch& batch : list.batches) {
        SDL_Texture* texture = nullptr;
        if (batch.texture) {
            texture = AsDevice(batch.silhouette ? batch.texture->silhouette : batch.texture->device);
            if (!texture)
                continue;
            SDL_SetTextureBlendMode(texture, batch.multiply ? MultiplyBlend() : OverBlend());
        } else {
            SDL_SetRenderDrawBlendMode(m_Renderer, batch.multiply ? MultiplyBlend() : OverBlend());
        }
        SDL_Rect clip;
        if (batch.clip >= 0) {
            const Rect& area = list.clips[batch.clip];
            clip.x = static_cast<int>(std::lround(area.x));
            clip.y = static_cast<int>(std::lround(area.y));
            clip.w = static_cast<int>(std::lround(area.Right())) - clip.x;
            clip.h = static_cast<int>(std::lround(area.Top())) - clip.y;
        }
        SDL_RenderSetClipRect(m_Renderer, batch.clip >= 0 ? &clip : nullptr);
        const DrawVertex& first = list.vertices[batch.firstVertex];
        static_assert(sizeof(Pixel) == sizeof(SDL_Color));
        SDL_RenderGeometryRaw(m_Renderer, texture, &first.position.x, sizeof first,
                              reinterpret_cast<const SDL_Color*>(&first.color), sizeof first,
                              &first.texture.x, sizeof first, static_cast<int>(batch.vertexCount),
                              &list.indices[batch.firstIndex], static_cast<int>(batch.indexCount),
                              sizeof(int));
    }
    SDL_RenderSetClipRect(m_Renderer, nullptr);
    SDL_SetRenderTarget(m_Renderer, nullptr);
}

Image ChipDevice::Read()
{
    Image image(m_Width, m_Height);
    SDL_SetRenderTarget(m_Renderer, m_Picture);
    SDL_RenderReadPixels(m_Renderer, nullptr, SDL_PIXELFORMAT_RGBA32, image.pixels.data(), m_Width * 4);
    SDL_SetRenderTarget(m_Renderer, nullptr);
    return image;
}

void ChipDevice::Show(const Rect& place)
{
    const SDL_FRect target{place.x, place.y, place.width, place.height};
    SDL_SetTextureBlendMode(m_Picture, SDL_BLENDMODE_NONE);
    SDL_RenderCopyF(m_Renderer, m_Picture, nullptr, &target);
}
