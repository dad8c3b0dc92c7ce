/*
 * Moves pixels between a texture's own image, its loader and the device: Ready fetches and
 * announces them, Update changes the image if it is held and passes the change on, and Release
 * drops them until they are loaded again.
 */
#include "engine/draw/Texture.h"

#include "engine/draw/Sprite.h"

#include <chrono>

TextureDevice* TextureDevice::current = nullptr;

Texture::Texture(std::string textureName, int w, int h) : name(std::move(textureName)), width(w), height(h) {}

Texture::~Texture()
{
    if (TextureDevice::current)
        TextureDevice::current->Forget(*this);
}

void Texture::Update(int x, int y, const Image& part)
{
    // Clips only at the far edges; a part that starts at a negative x or y is refused whole.
    const int columns = std::min(part.width, width - x), rows = std::min(part.height, height - y);
    if (x < 0 || y < 0 || columns <= 0 || rows <= 0)
        return;
    if (!image.IsEmpty())
        for (int row = 0; row < rows; ++row)
            std::copy_n(&part.At(0, row), columns, &image.At(x, y + row));
    if (TextureDevice::current)
        TextureDevice::current->Update(*this, x, y, part);
}

void Texture::Ready()
{
    if (device || !image.IsEmpty() || !load)
        return;
    image = coming.valid() ? coming.get() : load();
    if (TextureDevice::current)
        TextureDevice::current->Expect(*this);
}

bool Texture::IsComing() const
{
    return coming.valid() && coming.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
}

void Texture::Release()
{
    // Without a loader the pixels could not be fetched again, so such a texture keeps them.
    if (!load)
        return;
    if (TextureDevice::current)
        TextureDevice::current->Forget(*this);
    image = {};
    coming = {};
}
