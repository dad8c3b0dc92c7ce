#include "engine/draw/Sprite.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/draw/SpriteFolder.h"

namespace {

std::unique_ptr<SpriteFolder>& Carried()
{
    static std::unique_ptr<SpriteFolder> folder;
    return folder;
}
SpriteFolder& Folder()
{
    if (!Carried())
        Sprites::SetFolder(Files::Asset("sprites"));
    return *Carried();
}
float s_Density = 1.f;

std::vector<std::unique_ptr<Texture>>& OwnTextures()
{
    static std::vector<std::unique_ptr<Texture>> textures;
    return textures;
}

} // namespace

SpriteRef Sprites::Find(std::string_view name)
{
    return Folder().Find(name);
}

std::vector<Ref<Texture>> Sprites::Pages(std::string_view folder)
{
    return Folder().Pages(folder);
}

void Sprites::ReadAhead(const std::vector<std::string>& folders)
{
    std::vector<Ref<Texture>> pages;
    for (const std::string& folder : folders)
        std::ranges::copy(Pages(folder), std::back_inserter(pages));
    Carried()->ReadAhead(pages);
}

void Sprites::StopReading()
{
    if (Carried())
        Carried()->StopReading();
}

void Sprites::SetFolder(const std::string& folder)
{
    Carried() = std::make_unique<SpriteFolder>(folder, s_Density);
}

void Sprites::SetDensity(float pixelsPerUnit)
{
    s_Density = pixelsPerUnit;
    if (Carried())
        Carried()->SetDensity(pixelsPerUnit);
}

Ref<Texture> Sprites::TextureFromPng(std::string_view bytes, const std::string& name)
{
    Image image = Images::Decode(bytes);
    if (image.IsEmpty()) {
        Log::Warning("these bytes are no picture that can be read: " + name);
        return nullptr;
    }
    return TextureFromImage(std::move(image), name);
}

Ref<Texture> Sprites::TextureFromImage(Image image, const std::string& name)
{
    auto texture = std::make_unique<Texture>(name, image.width, image.height);
    texture->image = std::move(image);
    OwnTextures().push_back(std::move(texture));
    return OwnTextures().back().get();
}

void Sprites::Destroy(Texture* texture)
{
    std::erase_if(OwnTextures(), [texture](const auto& own) { return own.get() == texture; });
}

SpriteRef Sprites::FromTexture(const Ref<Texture>& texture, Vector2 pivot)
{
    if (!texture)
        return nullptr;
    auto sprite = std::make_unique<Sprite>();
    sprite->name = texture->name;
    sprite->texture = texture;
    sprite->size = {static_cast<float>(texture->width), static_cast<float>(texture->height)};
    sprite->pivot = pivot;
    texture->sprites.push_back(std::move(sprite));
    return texture->sprites.back().get();
}

bool FieldTraits<SpriteRef>::Read(const DataNode& node, SpriteRef& value, FieldReader&)
{
    value = Sprites::Find(node.AsText());
    return value || (node.IsText() && node.AsText().empty());
}
