/*
 * Draws finished draw lists with the SDL renderer into m_Picture, which Read copies out and Show
 * puts on the current target. Textures reach the device in two ways: Upload takes one whole when a
 * batch needs it now, while Expect queues it in m_Arrivals and TakeExpected brings it over some
 * rows at a time, one step with each Draw. A finished texture stands in m_Held, and its device
 * pointer is owned here until Forget. AddWhite swaps it for a taller one that also has the white
 * copy for flashes.
 */
#include "engine/draw/PictureDevice.h"

#include "engine/core/Log.h"

#include <SDL.h>

namespace {

constexpr int kGap = 2;               // rows between a texture and its white copy
// A texture 1024 wide gets 128 rows at a time, so one 1024 high is spread over eight pictures.
constexpr int kPixelsAhead = 1 << 17; // taken with each picture

// Colours come multiplied by their opacity.
SDL_BlendMode OverBlend()
{
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}
SDL_BlendMode MultiplyBlend()
{
    // Gives source * target + target * (1 - opacity), so a clear pixel changes nothing; the
    // target's own opacity is kept.
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_DST_COLOR, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDOPERATION_ADD);
}
// Leaves of what is there only the shape of what is drawn.
SDL_BlendMode ShapeBlend()
{
    // Multiplies the target's colour and opacity by the source's opacity: a white target ends as
    // (a, a, a, a).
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
    while (!m_Arrivals.empty())
        Forget(*m_Arrivals.back().texture);
    if (m_Picture)
        SDL_DestroyTexture(m_Picture);
}

void ChipDevice::Forget(Texture& texture)
{
    // A half-taken texture is owned by its arrival, a finished one by texture.device, so the two
    // are freed separately.
    const auto arrival = std::ranges::find(m_Arrivals, &texture, &Arrival::texture);
    if (arrival != m_Arrivals.end()) {
        if (arrival->made)
            SDL_DestroyTexture(arrival->made);
        m_Arrivals.erase(arrival);
    }
    if (m_Held.erase(&texture) == 0)
        return;
    if (texture.device)
        SDL_DestroyTexture(AsDevice(texture.device));
    texture.device = nullptr;
    texture.hasWhite = false;
}

void ChipDevice::Update(Texture& texture, int x, int y, const Image& image)
{
    if (!texture.device)
        return;
    SDL_Rect part{x, y, std::min(image.width, texture.width - x), std::min(image.height, texture.height - y)};
    SDL_UpdateTexture(AsDevice(texture.device), &part, image.pixels.data(), image.width * 4);
    if (!texture.hasWhite)
        return;
    Image white = image;
    for (Pixel& pixel : white.pixels)
        pixel = {pixel.a, pixel.a, pixel.a, pixel.a};
    part.y += texture.height + kGap;
    SDL_UpdateTexture(AsDevice(texture.device), &part, white.pixels.data(), white.width * 4);
}

void ChipDevice::Expect(Texture& texture)
{
    if (!texture.device && std::ranges::find(m_Arrivals, &texture, &Arrival::texture) == m_Arrivals.end())
        m_Arrivals.push_back({&texture});
}

// Brings over up to the given number of rows and returns true when the arrival is done with,
// finished or failed; the caller then takes it out of m_Arrivals. After a failure device stays
// null and the image is kept, so a later Upload tries again.
bool ChipDevice::Take(Arrival& arrival, int rows)
{
    Texture& texture = *arrival.texture;
    if (!arrival.made)
        arrival.made = SDL_CreateTexture(m_Renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                         texture.width, texture.height);
    if (!arrival.made) {
        Log::Error("the graphics device has no room for the picture " + texture.name + ": " + SDL_GetError());
        return true;
    }
    const SDL_Rect part{0, arrival.rows, texture.width, std::min(rows, texture.height - arrival.rows)};
    SDL_UpdateTexture(arrival.made, &part, &texture.image.At(0, part.y), texture.width * 4);
    arrival.rows += part.h;
    if (arrival.rows < texture.height)
        return false;
    // The device pointer is set only when all rows are there; until then Update leaves the texture
    // alone.
    SDL_SetTextureScaleMode(arrival.made, texture.smooth ? SDL_ScaleModeLinear : SDL_ScaleModeNearest);
    texture.image = {}; // the device has them now
    texture.device = arrival.made;
    m_Held.insert(&texture);
    return true;
}

void ChipDevice::TakeExpected()
{
    for (Arrival& arrival : m_Arrivals) {
        Texture& texture = *arrival.texture;
        if (texture.IsComing())
            continue;
        texture.Ready();
        // Erasing spoils the loop's iterators, so the return must follow at once. It also limits
        // the work to one texture for each picture.
        if (texture.image.IsEmpty() || Take(arrival, std::max(1, kPixelsAhead / texture.width)))
            m_Arrivals.erase(m_Arrivals.begin() + (&arrival - m_Arrivals.data()));
        return;
    }
}

SDL_Texture* ChipDevice::Upload(Texture& texture)
{
    if (texture.device)
        return AsDevice(texture.device);
    texture.Ready();
    if (texture.image.IsEmpty())
        return nullptr;
    // Expect adds an arrival only if there is none, so rows that came earlier are kept and Take
    // brings just the rest.
    Expect(texture);
    const auto arrival = std::ranges::find(m_Arrivals, &texture, &Arrival::texture);
    Take(*arrival, texture.height);
    m_Arrivals.erase(arrival);
    return AsDevice(texture.device);
}

SDL_Texture* ChipDevice::MakeTarget(int width, int height)
{
    SDL_Texture* target =
        SDL_CreateTexture(m_Renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    if (target)
        SDL_SetTextureScaleMode(target, SDL_ScaleModeLinear);
    return target;
}

// The texture grows to twice its height; below, kept apart by a repeated row, comes the white copy.
void ChipDevice::AddWhite(Texture& texture)
{
    SDL_Texture* plain = Upload(texture);
    if (!plain || texture.hasWhite)
        return;
    const int width = texture.width, height = texture.height;
    // For a height of 100 this is 202 rows: the picture in 0 to 99, its last row again in 100, the
    // white copy's first row in 101 and the copy itself in 102 to 201. Smooth scaling also reads
    // the row next to an edge, and the repeated rows keep picture and white from mixing there.
    SDL_Texture* both = MakeTarget(width, 2 * height + kGap);
    if (!both)
        return;
    const auto copy = [&](int fromRow, int toRow, int rows) {
        const SDL_Rect from{0, fromRow, width, rows}, to{0, toRow, width, rows};
        SDL_RenderCopy(m_Renderer, plain, &from, &to);
    };
    SDL_SetRenderTarget(m_Renderer, both);
    SDL_SetRenderDrawColor(m_Renderer, 255, 255, 255, 255);
    SDL_RenderClear(m_Renderer);
    // The first two copies cut the white of the clear to the picture's shape; the two after them
    // replace it with the picture.
    SDL_SetTextureBlendMode(plain, ShapeBlend());
    copy(0, height + kGap, height);
    copy(0, height + kGap - 1, 1);
    SDL_SetTextureBlendMode(plain, SDL_BLENDMODE_NONE);
    copy(0, 0, height);
    copy(height - 1, height, 1);
    SDL_SetRenderTarget(m_Renderer, nullptr);
    SDL_SetTextureScaleMode(both, texture.smooth ? SDL_ScaleModeLinear : SDL_ScaleModeNearest);
    // The texture stays in m_Held, so Forget will free the new one in place of this.
    SDL_DestroyTexture(plain);
    texture.device = both;
    texture.hasWhite = true;
}

// For a picture so large that no white copy fits below it: it goes without flashes.
void ChipDevice::DropWhite(std::span<DrawVertex> vertices)
{
    for (DrawVertex& vertex : vertices) {
        if (vertex.texture.y >= DrawList::kWhite) {
            vertex.texture.y -= DrawList::kWhite;
            // No colour and no opacity leaves the target unchanged under both blends, so the
            // triangles can stay in the batch.
            vertex.color = {0, 0, 0, 0};
        }
    }
}

// From places on the texture, white or not, to places on what the device holds.
void ChipDevice::PlaceOnBoth(std::span<DrawVertex> vertices, const Texture& texture)
{
    const auto height = static_cast<float>(texture.height);
    const float whole = 2.f * height + kGap;
    for (DrawVertex& vertex : vertices) {
        float& y = vertex.texture.y;
        // With a height of 100, 0.5 becomes 50 / 202, and kWhite + 0.5 becomes 152 / 202.
        y = (y < DrawList::kWhite ? y * height : (y - DrawList::kWhite) * height + height + kGap) / whole;
    }
}

void ChipDevice::Draw(DrawList& list, int width, int height)
{
    // First, because it changes the target.
    for (const DrawList::Batch& batch : list.batches)
        if (batch.texture)
            batch.usesWhite ? AddWhite(*batch.texture) : static_cast<void>(Upload(*batch.texture));
    TakeExpected();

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
            texture = AsDevice(batch.texture->device);
            if (!texture)
                continue;
            const std::span vertices(&list.vertices[batch.firstVertex], batch.vertexCount);
            // Asks the texture before the batch: once it has grown, batches without white need new
            // places too. The list's vertices are changed in place, so Finish must fill them again
            // before another Draw.
            if (batch.texture->hasWhite)
                PlaceOnBoth(vertices, *batch.texture);
            else if (batch.usesWhite)
                DropWhite(vertices);
            SDL_SetTextureBlendMode(texture, batch.multiply ? MultiplyBlend() : OverBlend());
        } else {
            // SDL takes the blend from the texture, or from the renderer when there is none.
            SDL_SetRenderDrawBlendMode(m_Renderer, batch.multiply ? MultiplyBlend() : OverBlend());
        }
        SDL_Rect clip;
        if (batch.clip >= 0) {
            const Rect& area = list.clips[batch.clip];
            clip.x = static_cast<int>(std::lround(area.x));
            clip.y = static_cast<int>(std::lround(area.y));
            // Rounds both edges and not the size, so clips that share an edge still meet: 10.4 to
            // 20.6 becomes 10 to 21, a width of 11.
            clip.w = static_cast<int>(std::lround(area.Right())) - clip.x;
            clip.h = static_cast<int>(std::lround(area.Top())) - clip.y;
        }
        SDL_RenderSetClipRect(m_Renderer, batch.clip >= 0 ? &clip : nullptr);
        const DrawVertex& first = list.vertices[batch.firstVertex];
        static_assert(sizeof(Pixel) == sizeof(SDL_Color));
        // The vertex pointers start at the batch's first vertex, so its indices must count from
        // there, as Finish writes them.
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
    // SDL reads from the current target, so the picture has to be set as such first.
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
