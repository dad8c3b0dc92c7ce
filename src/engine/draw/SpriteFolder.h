// The pictures that the game carries, as sprites on shared pages. What goes where is worked out from the
// files' sizes alone; a page's pixels are made when it is first drawn and kept in the cache folder under a
// name that stands for their content, so the next start only reads them.
#pragma once

#include "engine/draw/Sprite.h"

#include <memory>
#include <string>
#include <thread>
#include <unordered_map>
#include <vector>

class SpriteFolder
{
public:
    SpriteFolder(std::string path, float density);
    // Packs anew for another number of pixels per unit; the sprites stay.
    void SetDensity(float pixelsPerUnit);
    const Sprite* Find(std::string_view name) const;
    std::vector<Ref<Texture>> Pages(std::string_view group) const;
    void ReadAhead(const std::vector<Ref<Texture>>& pages);
    void StopReading();

private:
    struct Picture
    {
        std::string file, group; // pictures of one folder share pages
        Sprite* sprite;
    };
    void List(const std::string& path);
    void Pack();
    Ref<Texture> AddPage(std::string name, int width, int height);

    float m_Density;
    std::vector<Picture> m_Pictures;
    std::unordered_map<std::string, std::unique_ptr<Sprite>> m_Sprites;
    std::vector<std::unique_ptr<Texture>> m_Pages;
    std::jthread m_Reader;
};
