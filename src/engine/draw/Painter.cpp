#include "engine/draw/Painter.h"

#include <bit>
#include <cstring>

namespace {

// Two channels are worked on at a time: every other byte of a pixel, with room above each.
constexpr std::uint32_t kEven = 0x00ff00ffu;

std::uint32_t Load(const Pixel& pixel)
{
    return std::bit_cast<std::uint32_t>(pixel);
}

// All channels by weight / 256.
std::uint32_t Scale(std::uint32_t pixel, std::uint32_t weight)
{
    return ((pixel & kEven) * weight >> 8 & kEven) | ((pixel >> 8 & kEven) * weight & ~kEven);
}

std::uint32_t Mix(std::uint32_t a, std::uint32_t b, std::uint32_t weightOfB)
{
    const std::uint32_t weightOfA = 256 - weightOfB;
    return (((a & kEven) * weightOfA + (b & kEven) * weightOfB) >> 8 & kEven) |
           (((a >> 8 & kEven) * weightOfA + (b >> 8 & kEven) * weightOfB) & ~kEven);
}

// Each channel stops at 255.
std::uint32_t AddUp(std::uint32_t a, std::uint32_t b)
{
    const auto half = [](std::uint32_t x, std::uint32_t y) {
        const std::uint32_t sum = x + y;
        return (sum | (0x01000100u - (sum >> 8 & 0x00010001u))) & kEven;
    };
    return half(a & kEven, b & kEven) | half(a >> 8 & kEven, b >> 8 & kEven) << 8;
}

std::uint32_t Weight(std::uint32_t byte) // 0 to 256
{
    return byte + (byte >> 7);
}

std::uint32_t MultiplyChannels(std::uint32_t a, std::uint32_t b)
{
    std::uint32_t product = 0;
    for (int shift = 0; shift < 32; shift += 8)
        product |= ((a >> shift & 0xff) * Weight(b >> shift & 0xff) >> 8) << shift;
    return product;
}

constexpr int kFraction = 16; // bits after the point in texture positions

std::uint32_t Sample(const Image& texture, std::int64_t u, std::int64_t v, bool smooth)
{
    const auto at = [&texture](int x, int y) {
        return Load(texture.At(std::clamp(x, 0, texture.width - 1), std::clamp(y, 0, texture.height - 1)));
    };
    if (!smooth)
        return at(static_cast<int>(u >> kFraction), static_cast<int>(v >> kFraction));
    u -= 1 << (kFraction - 1);
    v -= 1 << (kFraction - 1);
    const int x = static_cast<int>(u >> kFraction), y = static_cast<int>(v >> kFraction);
    const auto right = static_cast<std::uint32_t>(u >> (kFraction - 8) & 0xff);
    const auto down = static_cast<std::uint32_t>(v >> (kFraction - 8) & 0xff);
    if (x >= 0 && y >= 0 && x + 1 < texture.width && y + 1 < texture.height) {
        const Pixel* first = &texture.At(x, y);
        const Pixel* second = first + texture.width;
        const std::uint32_t a = Load(first[0]), b = Load(first[1]), c = Load(second[0]), d = Load(second[1]);
        if ((a | b | c | d) == 0)
            return 0;
        return Mix(Mix(a, b, right), Mix(c, d, right), down);
    }
    return Mix(Mix(at(x, y), at(x + 1, y), right), Mix(at(x, y + 1), at(x + 1, y + 1), right), down);
}

// How a value changes over a triangle: value = base + x * perX + y * perY.
struct Slope
{
    float perX, perY, base;
    float At(float x, float y) const { return base + x * perX + y * perY; }
};

class Triangle
{
public:
    Triangle(const DrawVertex& a, const DrawVertex& b, const DrawVertex& c) : m_Corners{&a, &b, &c}
    {
        const Vector2 ab = b.position - a.position, ac = c.position - a.position;
        m_Area = ab.x * ac.y - ab.y * ac.x;
    }
    bool IsFlat() const { return std::fabs(m_Area) < 1e-6f; }

    template <class Value>
    Slope SlopeOf(Value value) const
    {
        const auto& [a, b, c] = m_Corners;
        const float va = value(*a), vb = value(*b) - va, vc = value(*c) - va;
        const Vector2 ab = b->position - a->position, ac = c->position - a->position;
        const float perX = (vb * ac.y - vc * ab.y) / m_Area, perY = (vc * ab.x - vb * ac.x) / m_Area;
        return {perX, perY, va - a->position.x * perX - a->position.y * perY};
    }

    // The pixels of a row whose middles lie inside. Neighbours work out their common side alike, so no pixel
    // is painted twice or left out.
    bool Row(int y, int& left, int& right) const
    {
        const float middle = static_cast<float>(y) + 0.5f;
        float from = 1e9f, to = -1e9f;
        for (int i = 0; i < 3; ++i) {
            const Vector2 *p = &m_Corners[i]->position, *q = &m_Corners[(i + 1) % 3]->position;
            if (p->y > q->y || (p->y == q->y && p->x > q->x))
                std::swap(p, q);
            if (middle < p->y || middle >= q->y)
                continue;
            const float x = p->x + (q->x - p->x) * ((middle - p->y) / (q->y - p->y));
            from = std::min(from, x);
            to = std::max(to, x);
        }
        if (from > to)
            return false;
        left = std::max(left, static_cast<int>(std::ceil(std::max(from, -1e6f) - 0.5f)));
        right = std::min(right, static_cast<int>(std::ceil(std::min(to, 1e6f) - 0.5f)));
        return left < right;
    }
    float Top() const
    {
        return std::min({m_Corners[0]->position.y, m_Corners[1]->position.y, m_Corners[2]->position.y});
    }
    float Bottom() const
    {
        return std::max({m_Corners[0]->position.y, m_Corners[1]->position.y, m_Corners[2]->position.y});
    }
    bool IsWhite() const
    {
        return std::max({m_Corners[0]->texture.y, m_Corners[1]->texture.y, m_Corners[2]->texture.y}) >=
               DrawList::kWhite;
    }
    bool IsOneColor() const
    {
        return m_Corners[0]->color == m_Corners[1]->color && m_Corners[0]->color == m_Corners[2]->color;
    }
    std::uint32_t FirstColor() const { return Load(m_Corners[0]->color); }

private:
    const DrawVertex* m_Corners[3];
    float m_Area;
};

void PaintTriangle(Image& target, const PaintArea& area, const PaintJob& job, const Triangle& triangle)
{
    constexpr float kOne = 1 << kFraction;
    Slope u{}, v{}, colors[4]{};
    const bool white = triangle.IsWhite();
    const float top = white ? DrawList::kWhite : 0.f;
    if (job.texture) {
        u = triangle.SlopeOf(
            [&](const DrawVertex& c) { return c.texture.x * static_cast<float>(job.texture->width); });
        v = triangle.SlopeOf([&](const DrawVertex& c) {
            return (c.texture.y - top) * static_cast<float>(job.texture->height);
        });
    }
    const bool oneColor = triangle.IsOneColor();
    if (!oneColor)
        for (int channel = 0; channel < 4; ++channel)
            colors[channel] = triangle.SlopeOf([channel](const DrawVertex& c) {
                return static_cast<float>(Load(c.color) >> (8 * channel) & 0xff);
            });

    const int first = std::max(area.top, static_cast<int>(std::max(triangle.Top(), -1e6f)));
    const int bottom = std::min(area.bottom, static_cast<int>(std::min(triangle.Bottom(), 1e6f)) + 1);
    for (int y = first; y < bottom; ++y) {
        int left = area.left, right = area.right;
        if (!triangle.Row(y, left, right))
            continue;
        const float middleX = static_cast<float>(left) + 0.5f, middleY = static_cast<float>(y) + 0.5f;
        auto textureX = static_cast<std::int64_t>(u.At(middleX, middleY) * kOne);
        auto textureY = static_cast<std::int64_t>(v.At(middleX, middleY) * kOne);
        const auto stepX = static_cast<std::int64_t>(u.perX * kOne),
                   stepY = static_cast<std::int64_t>(v.perX * kOne);
        std::uint32_t color = triangle.FirstColor();
        Pixel* pixel = &target.At(left, y);
        for (int x = left; x < right; ++x, ++pixel, textureX += stepX, textureY += stepY) {
            if (!oneColor) {
                color = 0;
                for (int channel = 0; channel < 4; ++channel) {
                    const float value = colors[channel].At(static_cast<float>(x) + 0.5f, middleY) + 0.5f;
                    color |= static_cast<std::uint32_t>(std::clamp(value, 0.f, 255.f)) << (8 * channel);
                }
            }
            std::uint32_t ink = color;
            if (job.texture) {
                ink = Sample(*job.texture, textureX, textureY, job.smooth);
                if (ink == 0)
                    continue;
                if (white)
                    ink = (ink >> 24) * 0x01010101u;
                if (color != ~0u)
                    ink = MultiplyChannels(ink, color);
            }
            const std::uint32_t below = Load(*pixel);
            const std::uint32_t covered = Scale(below, 256 - Weight(ink >> 24));
            const std::uint32_t result = AddUp(job.multiply ? MultiplyChannels(ink, below) : ink, covered);
            *pixel = std::bit_cast<Pixel>(result);
        }
    }
}

} // namespace

void Paint(Image& target, const PaintArea& area, const PaintJob& job)
{
    for (std::size_t i = 0; i + 2 < job.indexCount; i += 3) {
        const Triangle triangle(job.vertices[job.indices[i]], job.vertices[job.indices[i + 1]],
                                job.vertices[job.indices[i + 2]]);
        if (!triangle.IsFlat())
            PaintTriangle(target, area, job, triangle);
    }
}
