#include "engine/draw/SpriteFolder.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/draw/PageImage.h"

#include <filesystem>

namespace {
namespace fs = std::filesystem;

constexpr int kPageSize =
    2046; // with its white copy below it, a page stays under the 4096 that every device takes
// Larger ones get a texture of their own.
constexpr int kLargestShared = 1024;

// Puts rectangles on a page, each as low as the ones before let it.
class Packer
{
public:
    bool Place(int width, int height, int& x, int& y)
    {
        std::size_t best = 0;
        y = kPageSize;
        for (std::size_t i = 0; i < m_Steps.size(); ++i) {
            if (m_Steps[i].x + width > kPageSize)
                break;
            const int top = TopAbove(i, width);
            if (top < y) {
                y = top;
                best = i;
            }
        }
        if (y + height > kPageSize)
            return false;
        x = m_Steps[best].x;
        Cover(best, x, width, y + height);
        usedWidth = std::max(usedWidth, x + width);
        usedHeight = std::max(usedHeight, y + height);
        return true;
    }
    int usedWidth = 0, usedHeight = 0;

private:
    // The outline of what is taken, from left to right: from `x` on it reaches to `top`.
    struct Step
    {
        int x, top;
    };
    int TopAbove(std::size_t first, int width) const
    {
        int top = 0;
        for (std::size_t i = first; i < m_Steps.size() && m_Steps[i].x < m_Steps[first].x + width; ++i)
            top = std::max(top, m_Steps[i].top);
        return top;
    }
    void Cover(std::size_t first, int x, int width, int top)
    {
        std::size_t last = first;
        int topBehind = 0;
        while (last < m_Steps.size() && m_Steps[last].x < x + width)
            topBehind = m_Steps[last++].top;
        const bool endsThere = last < m_Steps.size() ? m_Steps[last].x == x + width : x + width == kPageSize;
        const auto begin = m_Steps.begin();
        auto at = m_Steps.erase(begin + static_cast<int>(first), begin + static_cast<int>(last));
        if (!endsThere)
            at = m_Steps.insert(at, {x + width, topBehind});
        m_Steps.insert(at, {x, top});
    }
    std::vector<Step> m_Steps{{0, 0}};
};

} // namespace

SpriteFolder::SpriteFolder(std::string path, float density) : m_Density(density)
{
    List(path);
    Pack();
}

void SpriteFolder::SetDensity(float pixelsPerUnit)
{
    if (pixelsPerUnit == m_Density)
        return;
    m_Density = pixelsPerUnit;
    Pack();
}

const Sprite* SpriteFolder::Find(std::string_view name) const
{
    const auto found = m_Sprites.find(std::string(name));
    return found == m_Sprites.end() ? nullptr : found->second.get();
}

std::vector<Ref<Texture>> SpriteFolder::Pages(std::string_view group) const
{
    std::vector<Ref<Texture>> pages;
    for (const auto& page : m_Pages)
        if (page->name == group)
            pages.push_back(page.get());
    return pages;
}

void SpriteFolder::ReadAhead(const std::vector<Ref<Texture>>& pages)
{
    std::vector<std::packaged_task<Image()>> tasks;
    for (const Ref<Texture>& page : pages) {
        if (page->device || !page->image.IsEmpty() || page->coming.valid())
            continue;
        tasks.emplace_back(page->load);
        page->coming = tasks.back().get_future();
        if (TextureDevice::current)
            TextureDevice::current->Expect(*page);
    }
    m_Reader = std::jthread(
        [before = std::move(m_Reader), tasks = std::move(tasks)](const std::stop_token& stop) mutable {
            const std::stop_callback passOn(stop, [&before] { before.request_stop(); });
            if (before.joinable())
                before.join(); // who was promised pixels first gets them first
            for (auto task = tasks.begin(); task != tasks.end() && !stop.stop_requested(); ++task)
                (*task)();
        });
}

void SpriteFolder::StopReading()
{
    m_Reader = {};
    for (const auto& page : m_Pages)
        page->coming = {}; // perhaps it never came: who wants it now reads it himself
}

void SpriteFolder::List(const std::string& path)
{
    std::vector<fs::path> files;
    std::error_code error;
    for (const auto& entry : fs::recursive_directory_iterator(path, error))
        if (entry.path().extension() == ".svg" || entry.path().extension() == ".png")
            files.push_back(entry.path());
    std::sort(files.begin(), files.end());

    for (const fs::path& file : files) {
        const std::string bytes = Files::Read(file).value_or("");
        const Vector2 size = Images::NaturalSize(bytes);
        if (size.x < 1.f || size.y < 1.f) {
            Log::Error("no picture, or one without a size: " + file.string());
            continue;
        }
        auto& sprite = m_Sprites[file.stem()];
        if (sprite) {
            Log::Error("there is a picture of this name already, so this one is left out: " + file.string());
            continue;
        }
        sprite = std::make_unique<Sprite>();
        sprite->name = file.stem();
        sprite->size = size;
        sprite->pivot = Images::Pivot(bytes);
        const fs::path below = file.lexically_relative(path);
        m_Pictures.push_back({file, below.has_parent_path() ? below.begin()->string() : "", sprite.get()});
    }
}

Ref<Texture> SpriteFolder::AddPage(std::string name, int width, int height)
{
    m_Pages.push_back(std::make_unique<Texture>(std::move(name), width, height));
    return m_Pages.back().get();
}

void SpriteFolder::Pack()
{
    m_Pages.clear();
    struct Item
    {
        const Picture* picture;
        PageItem place;
    };
    std::vector<Item> items;
    for (const Picture& picture : m_Pictures) {
        const Vector2 pixels = picture.sprite->size * (picture.file.ends_with(".svg") ? m_Density : 1.f);
        items.push_back({&picture,
                         {picture.file, 0, 0, static_cast<int>(std::ceil(pixels.x)),
                          static_cast<int>(std::ceil(pixels.y))}});
    }
    // High ones first: the rows come out fuller.
    std::stable_sort(items.begin(), items.end(), [](const Item& a, const Item& b) {
        return a.picture->group != b.picture->group ? a.picture->group < b.picture->group
                                                    : a.place.height > b.place.height;
    });

    const auto finish = [this](std::vector<Item>& page, std::string name, int width, int height) {
        const Ref<Texture> texture = AddPage(std::move(name), width, height);
        std::vector<PageItem> places;
        for (const Item& item : page) {
            const PageItem& p = item.place;
            const float w = static_cast<float>(width), h = static_cast<float>(height);
            item.picture->sprite->texture = texture;
            item.picture->sprite->part = {p.x / w, p.y / h, p.width / w, p.height / h};
            places.push_back(p);
        }
        texture->load = [places, width, height, density = m_Density] {
            return LoadPage(places, width, height, density);
        };
        page.clear();
    };

    std::vector<Item> page;
    Packer packer;
    for (std::size_t i = 0; i < items.size(); ++i) {
        Item& item = items[i];
        PageItem& place = item.place;
        if (place.width > kLargestShared || place.height > kLargestShared) {
            std::vector<Item> alone{item};
            finish(alone, item.picture->sprite->name, place.width, place.height);
        } else {
            const int width = place.width + 2 * kPageBorder, height = place.height + 2 * kPageBorder;
            if (!packer.Place(width, height, place.x, place.y)) {
                finish(page, item.picture->group, packer.usedWidth, packer.usedHeight);
                packer = {};
                packer.Place(width, height, place.x, place.y);
            }
            place.x += kPageBorder;
            place.y += kPageBorder;
            page.push_back(item);
        }
        const bool lastOfGroup = i + 1 == items.size() || items[i + 1].picture->group != item.picture->group;
        if (lastOfGroup && !page.empty()) {
            finish(page, item.picture->group, packer.usedWidth, packer.usedHeight);
            packer = {};
        }
    }
}
