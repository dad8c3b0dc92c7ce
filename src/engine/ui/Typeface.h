// A typeface of the game, such as "Title": one or more fonts that together have all characters.
// assets/fonts.json lists them. Lengths are in ems: parts of the text's size.
#pragma once

#include "engine/ui/GlyphPages.h"

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

class FontFile;

class Typeface
{
public:
    // An unknown name is told on the log and gives the first one.
    static Typeface& Named(std::string_view name);
    static bool IsKnown(std::string_view name);
    ~Typeface();

    // A letter that none of its fonts has is an empty box.
    bool Has(char32_t character) { return Find(character).drawn == character; }
    // From one character to the next.
    float Advance(char32_t character);
    // How much closer these two stand than their advances say; below 0.
    float Kerning(char32_t first, char32_t second);
    // The letter's picture at a size in pixels; with an outline, the letter grown by so many pixels on all
    // sides.
    const Glyph& GlyphOf(char32_t character, int pixels, int outline);

    // All typefaces are alike in these: capitals and Chinese characters stand in the middle of their line.
    static constexpr float kLineHeight = 1.25f;
    static constexpr float kMiddle = 0.365f; // above the baseline

private:
    struct Member
    {
        std::shared_ptr<FontFile> file;
        float scale, raise;
        int number;
    };
    struct Letter
    {
        char32_t drawn; // in its place
        int member;     // -1: nothing is
        float advance;
    };
    const Letter& Find(char32_t character);

    std::vector<Member> m_Members;
    std::unordered_map<char32_t, Letter> m_Letters;
    std::unordered_map<std::uint64_t, float> m_Kernings;
    friend struct TypefaceFile;
};
