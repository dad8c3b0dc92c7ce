// Fills what is on its object, a picture of the world or of a screen, or a material, with a PNG image kept under
// assets/Textures as NAME.bytes. Such an image is in memory only while a loader shows it; loaders of one image share it.
#pragma once

#include "engine/draw/Material.h"
#include "engine/scene/Component.h"

enum class LoaderType
{
    SPRITE,
    IMAGE,
    MATERIAL
};
template <>
struct FieldNames<LoaderType>
{
    static constexpr std::pair<std::string_view, LoaderType> kNames[] = {
        {"Sprite", LoaderType::SPRITE}, {"Image", LoaderType::IMAGE}, {"Material", LoaderType::MATERIAL}};
};

class MyImageLoader : public Component
{
public:
    void LoadTextureFromBytesFile(const std::string& path);
    void Refresh(); // gives its image back and takes it again
    void Reload() { Refresh(); }
    void Clear(); // the object shows nothing, the image stays taken

    // The shared images. Whoever gets one must remove it once.
    static Ref<Texture> GetTextureFromCache(const std::string& path);
    static void RemoveTexture(const std::string& path);

    void OnCreate() override { LoadTextureFromBytesFile(m_Path); }
    void OnDestroy() override { GiveBack(); }
    void Describe(Fields& fields) override;

private:
    void GiveBack();
    void Show(SpriteRef sprite);

    LoaderType m_Type = LoaderType::SPRITE;
    std::string m_Path; // below assets/Textures, without its ending
    Ref<Material> m_Mat;
    bool m_NativeSize = false; // the screen's element takes the image's size
    std::string m_Loaded;      // the path of the image that it holds
};
