#include "engine/ui/GlyphPages.h"

#include "engine/draw/Sprite.h"
#include "engine/scene/GameTime.h"

#include <unordered_map>

namespace {
constexpr int kSide = 2048; // pixels
constexpr int kGap = 1;     // around each letter, so that neighbours never shine through
constexpr std::size_t kMostPages = 2;

struct State
{
    std::unordered_map<std::uint64_t, Glyph> glyphs;
    std::vector<Ref<Texture>> pages;
    int x = 0, y = 0, rowHeight = 0; // the place for the next letter on the last page
    int generation = 1;
    bool full = false;
    std::uint64_t fullSince = 0; // frame number
};
State& Get()
{
    static State state;
    return state;
}

void OpenPage(State& state)
{
    state.pages.push_back(
        Sprites::TextureFromImage(Image(kSide, kSide), "letters " + std::to_string(state.pages.size() + 1)));
    state.x = state.y = kGap;
    state.rowHeight = 0;
    if (state.pages.size() > kMostPages && !state.full) {
        state.full = true;
        state.fullSince = GameTime::FrameCount();
    }
}
} // namespace

int GlyphPages::Generation()
{
    State& state = Get();
    // Not in the frame that filled them: some of its texts have been handed in already.
    if (state.full && GameTime::FrameCount() != state.fullSince) {
        state.glyphs.clear();
        for (const Ref<Texture>& page : state.pages)
            Sprites::Destroy(page);
        state.pages.clear();
        state.full = false;
        ++state.generation;
    }
    return state.generation;
}

const Glyph* GlyphPages::Find(std::uint64_t key)
{
    const auto found = Get().glyphs.find(key);
    return found == Get().glyphs.end() ? nullptr : &found->second;
}

const Glyph& GlyphPages::Add(std::uint64_t key, const Image& ink, Vector2 offset)
{
    State& state = Get();
    Glyph& glyph = state.glyphs[key];
    if (ink.width <= 0 || ink.height <= 0 || ink.width + 2 * kGap > kSide || ink.height + 2 * kGap > kSide)
        return glyph;
    if (state.x + ink.width + kGap > kSide) {
        state.x = kGap;
        state.y += state.rowHeight;
        state.rowHeight = 0;
    }
    if (state.pages.empty() || state.y + ink.height + kGap > kSide)
        OpenPage(state);
    glyph.page = state.pages.back();
    glyph.page->Update(state.x, state.y, ink);
    constexpr float kPixel = 1.f / kSide;
    const auto width = static_cast<float>(ink.width), height = static_cast<float>(ink.height);
    glyph.part = {static_cast<float>(state.x) * kPixel, static_cast<float>(state.y) * kPixel, width * kPixel,
                  height * kPixel};
    glyph.offset = offset;
    glyph.size = {width, height};
    state.x += ink.width + kGap;
    state.rowHeight = std::max(state.rowHeight, ink.height + kGap);
    return glyph;
}
