// One font as the text library reads it.
#pragma once

#include "engine/core/Vector.h"
#include "engine/draw/Image.h"

#include <SDL_ttf.h>

#include <memory>
#include <string>

class FontFile
{
public:
    // None when the file can't be read; the log says so once.
    static std::shared_ptr<FontFile> Open(const std::string& path, int face);
    ~FontFile();

    bool Has(char32_t character) const;
    float Advance(char32_t character); // in ems
    float Kerning(char32_t first, char32_t second);
    // White ink, and the way from the pen's place on the baseline to its lower left corner.
    Image Draw(char32_t character, int pixels, int outline, Vector2& offset);

private:
    explicit FontFile(TTF_Font* font) : m_Font(font) {}
    void Use(int pixels, int outline);
    int WidthOf(std::u32string_view text) const;
    TTF_Font* m_Font;
    int m_Pixels = 0, m_Outline = 0;
};
