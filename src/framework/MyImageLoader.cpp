/*
 * Shares textures among loaders by counting, for each path, how often one was taken. A loader
 * takes its image when created and gives it back when destroyed, and m_Loaded remembers which one
 * it owes. Show then puts the sprite where the loader's type says.
 */
#include "framework/MyImageLoader.h"

#include "engine/core/Files.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Picture.h"

#include <map>

REGISTER_COMPONENT(MyImageLoader);

namespace {

struct ExternalTexture
{
    Ref<Texture> texture;
    int refCount = 0;
};
std::map<std::string, ExternalTexture> m_TextureList; // by path

} // namespace

void MyImageLoader::Describe(Fields& fields)
{
    fields("Type", m_Type)("Path", m_Path)("Material", m_Mat)("NativeSize", m_NativeSize);
}

void MyImageLoader::LoadTextureFromBytesFile(const std::string& path)
{
    // The new image is taken before the old one is given back. If both are the same, its count
    // goes from 1 to 2 and back, and nothing is read again; if loading fails, the old image stays.
    const Ref<Texture> texture = GetTextureFromCache(path);
    if (!texture)
        return;
    GiveBack();
    m_Loaded = path;
    Show(Sprites::FromTexture(texture));
}

void MyImageLoader::Refresh()
{
    GiveBack();
    LoadTextureFromBytesFile(m_Path);
}

void MyImageLoader::Clear()
{
    if (m_Type != LoaderType::MATERIAL)
        Show(nullptr);
}

void MyImageLoader::GiveBack()
{
    // The path is emptied as it is handed over, so a second call can't lower the count twice.
    if (!m_Loaded.empty())
        RemoveTexture(std::exchange(m_Loaded, {}));
}

void MyImageLoader::Show(SpriteRef sprite)
{
    if (m_Type == LoaderType::MATERIAL) {
        if (m_Mat)
            m_Mat->sprite = sprite;
    } else if (m_Type == LoaderType::SPRITE) {
        if (auto* renderer = GetObject().Get<SpriteRenderer>())
            renderer->m_Sprite = sprite;
    } else if (auto* picture = GetObject().Get<Picture>()) {
        picture->m_Sprite = sprite;
        if (sprite && m_NativeSize)
            picture->TakeNativeSize();
    }
}

// --- The shared images.

Ref<Texture> MyImageLoader::GetTextureFromCache(const std::string& path)
{
    // This makes an entry if there is none, which is why a failed load must erase it again.
    ExternalTexture& entry = m_TextureList[path];
    // "ships/red" is named "red". Without a slash, npos + 1 wraps to 0 and the whole path is the
    // name.
    if (!entry.texture)
        if (const auto bytes = Files::Read(Files::Asset("Textures/" + path + ".bytes")))
            entry.texture = Sprites::TextureFromPng(*bytes, path.substr(path.rfind('/') + 1));
    if (!entry.texture) {
        m_TextureList.erase(path);
        return nullptr;
    }
    entry.texture->smooth = false;
    ++entry.refCount;
    return entry.texture;
}

void MyImageLoader::RemoveTexture(const std::string& path)
{
    const auto found = m_TextureList.find(path);
    // The count falls within the test: from 2 to 1 returns here, from 1 to 0 goes on to destroy.
    if (found == m_TextureList.end() || --found->second.refCount > 0)
        return;
    Sprites::Destroy(found->second.texture);
    m_TextureList.erase(found);
}
