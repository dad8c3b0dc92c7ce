#include "engine/draw/PageImage.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <atomic>
#include <cstring>
#include <filesystem>
#include <thread>

#include <unistd.h>

namespace {
namespace fs = std::filesystem;

constexpr int kCacheVersion = 1;       // raise it when pages come out differently
constexpr std::size_t kPagesKept = 64; // those last used

// FNV-1a: names content, guards against nothing.
struct ContentName
{
    std::uint64_t value = 14695981039346656037u;
    void Add(std::string_view bytes)
    {
        for (const char c : bytes)
            value = (value ^ static_cast<unsigned char>(c)) * 1099511628211u;
    }
    template <class T>
    void AddValue(T number)
    {
        char bytes[sizeof number];
        std::memcpy(bytes, &number, sizeof number);
        Add({bytes, sizeof number});
    }
};

bool ReadPixels(const std::string& path, Image& image)
{
    std::FILE* file = std::fopen(path.c_str(), "rb");
    if (!file)
        return false;
    const std::size_t count = std::fread(image.pixels.data(), sizeof(Pixel), image.pixels.size(), file);
    const bool whole = count == image.pixels.size() && std::fgetc(file) == EOF;
    std::fclose(file);
    return whole;
}

void KeepPixels(const std::string& path, const Image& image)
{
    // Several games may start at once: each writes a file of its own and renames it.
    const std::string own = path + "." + std::to_string(getpid());
    if (!Files::Write(
            own, {reinterpret_cast<const char*>(image.pixels.data()), image.pixels.size() * sizeof(Pixel)}))
        return;
    std::error_code error;
    fs::rename(own, path, error);

    std::vector<std::pair<fs::file_time_type, fs::path>> pages;
    for (const auto& entry : fs::directory_iterator(fs::path(path).parent_path(), error))
        pages.emplace_back(entry.last_write_time(error), entry.path());
    std::sort(pages.begin(), pages.end());
    for (std::size_t i = 0; i + kPagesKept < pages.size(); ++i)
        fs::remove(pages[i].second, error);
}

void Place(const Image& picture, const PageItem& item, Image& page)
{
    for (int y = -kPageBorder; y < item.height + kPageBorder; ++y) {
        for (int x = -kPageBorder; x < item.width + kPageBorder; ++x) {
            const int toX = item.x + x, toY = item.y + y;
            if (toX >= 0 && toY >= 0 && toX < page.width && toY < page.height)
                page.At(toX, toY) =
                    picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
        }
    }
}

} // namespace

Image LoadPage(const std::vector<PageItem>& items, int width, int height, float density)
{
    std::vector<std::string> files;
    ContentName name;
    name.AddValue(kCacheVersion);
    name.AddValue(density);
    for (const PageItem& item : items) {
        files.push_back(Files::Read(item.file).value_or(""));
        name.Add(files.back());
        for (const int number : {item.x, item.y, item.width, item.height})
            name.AddValue(number);
    }
    char text[32];
    std::snprintf(text, sizeof text, "pages/%016llx", static_cast<unsigned long long>(name.value));
    const std::string cached = Files::Cache(text);

    Image page(width, height);
    if (ReadPixels(cached, page)) {
        std::error_code error;
        fs::last_write_time(cached, fs::file_time_type::clock::now(), error);
        return page;
    }
    page = Image(width, height);

    // Every picture has its own pixels of the page, so the threads never meet.
    std::atomic<std::size_t> next = 0;
    std::vector<std::string> broken(items.size());
    const auto work = [&] {
        for (std::size_t i; (i = next++) < items.size();) {
            const Image picture = Images::Decode(files[i], density);
            if (picture.IsEmpty())
                broken[i] = items[i].file;
            else
                Place(picture, items[i], page);
        }
    };
    std::vector<std::thread> helpers;
    for (std::size_t i = 1; i < std::min<std::size_t>(items.size(), std::thread::hardware_concurrency()); ++i)
        helpers.emplace_back(work);
    work();
    for (std::thread& helper : helpers)
        helper.join();

    for (const std::string& file : broken)
        if (!file.empty())
            Log::Warning("this picture can't be read, it stays empty: " + file);
    KeepPixels(cached, page);
    return page;
}
