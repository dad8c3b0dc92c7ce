#include "engine/draw/Image.h"

#include "engine/core/Text.h"

#include <SDL_image.h>

#include <cstring>

namespace {

constexpr std::string_view kSvgCorner = "data-corner"; // of a piece, see Pivot

bool IsSvg(std::string_view file)
{
    return file.substr(0, 1024).find("<svg") != std::string_view::npos;
}

// The number that an attribute of the <svg> element begins with; 0 when it isn't there.
float SvgNumber(std::string_view head, std::string_view attribute, int index = 0)
{
    const std::string key = std::string(attribute) + "=\"";
    std::size_t at = head.find(key);
    while (at != std::string_view::npos && !std::isspace(static_cast<unsigned char>(head[at - 1])))
        at = head.find(key, at + 1); // "stroke-width" is not "width"
    if (at == std::string_view::npos)
        return 0.f;
    at += key.size();
    for (; index > 0; --index)
        at = head.find_first_of(" ,", head.find_first_not_of(" ,", at));
    const std::size_t from = head.find_first_not_of(" ,", at);
    const std::size_t to = head.find_first_not_of("0123456789.-", from);
    float value = 0.f;
    ParseFloat(head.substr(from, to - from), value);
    return value;
}

std::string_view SvgHead(std::string_view file)
{
    const std::size_t start = file.find("<svg");
    return file.substr(start, file.find('>', start) - start);
}

Vector2 SvgSize(std::string_view file)
{
    const std::string_view head = SvgHead(file);
    const Vector2 size{SvgNumber(head, "width"), SvgNumber(head, "height")};
    return size.x > 0.f && size.y > 0.f
               ? size
               : Vector2{SvgNumber(head, "viewBox", 2), SvgNumber(head, "viewBox", 3)};
}

int BigEndian(std::string_view bytes, std::size_t at)
{
    int value = 0;
    for (std::size_t i = 0; i < 4; ++i)
        value = value << 8 | static_cast<unsigned char>(bytes[at + i]);
    return value;
}

Image FromSurface(SDL_Surface* surface)
{
    Image image;
    if (!surface)
        return image;
    if (SDL_Surface* rgba = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0)) {
        image = Image(rgba->w, rgba->h);
        for (int y = 0; y < rgba->h; ++y)
            std::memcpy(&image.At(0, y), static_cast<char*>(rgba->pixels) + y * rgba->pitch, 4u * rgba->w);
        SDL_FreeSurface(rgba);
    }
    SDL_FreeSurface(surface);
    return image;
}

} // namespace

void Images::Premultiply(Image& image)
{
    for (Pixel& p : image.pixels) {
        p.r = static_cast<std::uint8_t>((p.r * p.a + 127) / 255);
        p.g = static_cast<std::uint8_t>((p.g * p.a + 127) / 255);
        p.b = static_cast<std::uint8_t>((p.b * p.a + 127) / 255);
    }
}

Vector2 Images::NaturalSize(std::string_view file)
{
    if (file.starts_with("\x89PNG") && file.size() >= 24)
        return {static_cast<float>(BigEndian(file, 16)), static_cast<float>(BigEndian(file, 20))};
    return IsSvg(file) ? SvgSize(file) : Vector2{};
}

Vector2 Images::Pivot(std::string_view file)
{
    constexpr std::size_t kFirstChunk = 8, kFrame = 12; // length, name and checksum
    const Vector2 middle{0.5f, 0.5f}, size = NaturalSize(file);
    // From the drawing's middle to the upper left corner, in pixels, y downwards.
    const auto fromCorner = [size](Vector2 corner) {
        return Vector2{-corner.x / size.x, 1.f + corner.y / size.y};
    };
    if (IsSvg(file)) {
        const std::string_view head = SvgHead(file);
        return head.find(kSvgCorner) == head.npos
                   ? middle
                   : fromCorner({SvgNumber(head, kSvgCorner, 0), SvgNumber(head, kSvgCorner, 1)});
    }
    if (!file.starts_with("\x89PNG"))
        return middle;
    for (std::size_t at = kFirstChunk; at + kFrame <= file.size(); at += kFrame + BigEndian(file, at)) {
        const std::string_view name = file.substr(at + 4, 4);
        if (name == "IDAT")
            break;
        if (name != "oFFs" || at + kFrame + 8 > file.size())
            continue;
        return fromCorner({static_cast<float>(static_cast<std::int32_t>(BigEndian(file, at + 8))),
                           static_cast<float>(static_cast<std::int32_t>(BigEndian(file, at + 12)))});
    }
    return middle;
}

Image Images::Decode(std::string_view file, float density)
{
    if (file.empty())
        return {};
    SDL_RWops* bytes = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    SDL_Surface* surface = nullptr;
    if (IsSvg(file)) {
        const Vector2 size = SvgSize(file) * density;
        surface = IMG_LoadSizedSVG_RW(bytes, static_cast<int>(std::ceil(size.x)),
                                      static_cast<int>(std::ceil(size.y)));
    } else {
        surface = IMG_Load_RW(bytes, 0);
    }
    SDL_RWclose(bytes);
    Image image = FromSurface(surface);
    Premultiply(image);
    return image;
}

bool Images::SavePng(const Image& image, const std::string& path)
{
    // Files hold plain colours.
    Image plain = image;
    for (Pixel& p : plain.pixels) {
        if (p.a == 0 || p.a == 255)
            continue;
        p.r = static_cast<std::uint8_t>(std::min(255, p.r * 255 / p.a));
        p.g = static_cast<std::uint8_t>(std::min(255, p.g * 255 / p.a));
        p.b = static_cast<std::uint8_t>(std::min(255, p.b * 255 / p.a));
    }
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(plain.pixels.data(), plain.width, plain.height,
                                                              32, plain.width * 4, SDL_PIXELFORMAT_RGBA32);
    const bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    SDL_FreeSurface(surface);
    return saved;
}
