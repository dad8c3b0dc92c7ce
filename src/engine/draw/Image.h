// Pixels in memory, on their way from a file to the drawing device or back. Four bytes a pixel: red, green,
// blue, opacity. Colours are multiplied by their opacity, so that no edge ever shows the colour of nothing.
#pragma once

#include "engine/core/Vector.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

struct Pixel
{
    std::uint8_t r = 0, g = 0, b = 0, a = 0;

    Pixel() = default;
    constexpr Pixel(std::uint8_t red, std::uint8_t green, std::uint8_t blue, std::uint8_t opacity)
        : r(red), g(green), b(blue), a(opacity)
    {
    }
    Pixel(Color color)
    {
        const float opacity = std::clamp(color.a, 0.f, 1.f) * 255.f;
        const auto part = [opacity](float value) {
            return static_cast<std::uint8_t>(std::clamp(value, 0.f, 1.f) * opacity + 0.5f);
        };
        r = part(color.r), g = part(color.g), b = part(color.b), a = part(1.f);
    }
    constexpr bool operator==(const Pixel&) const = default;
};

struct Image
{
    int width = 0, height = 0;
    std::vector<Pixel> pixels; // rows from the top

    Image() = default;
    Image(int w, int h) : width(w), height(h), pixels(static_cast<std::size_t>(w) * h) {}
    bool IsEmpty() const { return pixels.empty(); }
    Pixel& At(int x, int y) { return pixels[static_cast<std::size_t>(y) * width + x]; }
    const Pixel& At(int x, int y) const { return pixels[static_cast<std::size_t>(y) * width + x]; }
};

namespace Images {

// From the bytes of a PNG or SVG file; empty when they are broken. `density` is pixels per unit of an SVG.
Image Decode(std::string_view file, float density = 1.f);
// What Decode would give at density 1, from the file's first lines; (0, 0) when it is no picture.
Vector2 NaturalSize(std::string_view file);
// Where the origin lies, from the lower left corner: the middle, or for a piece of a larger drawing that drawing's
// middle, which may be far outside (PNG chunk "oFFs", SVG attribute "data-corner").
Vector2 Pivot(std::string_view file);
bool SavePng(const Image& image, const std::string& path);
// Multiplies colours by their opacity.
void Premultiply(Image& image);

} // namespace Images
