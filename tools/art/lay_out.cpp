// Puts pictures together on one sheet with the very rasteriser that the game uses, so that what a sheet shows
// is what the game will show. Reads a list from standard input, one line a thing, and writes the PNG that the
// last line names:
//
//   canvas WIDTH HEIGHT RRGGBB
//   picture FILE X Y SCALE         X Y is the middle
//   text X Y SIZE RRGGBB WORDS     the same
//   save FILE
#include <SDL.h>
#include <SDL_image.h>
#include <SDL_ttf.h>

#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <sstream>
#include <string>

namespace {

const char* kFont = "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf";

[[noreturn]] void Fail(const std::string& what)
{
    std::fprintf(stderr, "lay_out: %s\n", what.c_str());
    std::exit(1);
}

SDL_Color ReadColor(std::istream& line)
{
    std::string text;
    line >> text;
    unsigned value = std::stoul(text, nullptr, 16);
    return {Uint8(value >> 16), Uint8(value >> 8), Uint8(value), 255};
}

SDL_Surface* Load(const std::string& file, float scale)
{
    SDL_Surface* picture = IMG_Load(file.c_str());
    if (!picture)
        Fail("cannot read the picture " + file + ": " + IMG_GetError());
    if (scale != 1.f && file.ends_with(".svg")) {
        int width = int(picture->w * scale + 0.5f), height = int(picture->h * scale + 0.5f);
        SDL_FreeSurface(picture);
        picture = IMG_LoadSizedSVG_RW(SDL_RWFromFile(file.c_str(), "rb"), width, height);
    }
    return picture;
}

class Sheet
{
public:
    void Canvas(std::istream& line)
    {
        int width = 0, height = 0;
        line >> width >> height;
        SDL_Color color = ReadColor(line);
        m_Surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
        m_Renderer = SDL_CreateSoftwareRenderer(m_Surface);
        SDL_SetRenderDrawColor(m_Renderer, color.r, color.g, color.b, 255);
        SDL_RenderClear(m_Renderer);
    }

    void Picture(std::istream& line)
    {
        std::string file;
        float x = 0, y = 0, scale = 1;
        line >> file >> x >> y >> scale;
        SDL_Surface* picture = Load(file, scale);
        float width = picture->w, height = picture->h;
        if (!file.ends_with(".svg"))
            width *= scale, height *= scale;
        SDL_Texture* texture = SDL_CreateTextureFromSurface(m_Renderer, picture);
        // Whole pixels, as sharp as the game shows it.
        const SDL_FRect target{SDL_floorf(x - width / 2), SDL_floorf(y - height / 2), width, height};
        SDL_RenderCopyF(m_Renderer, texture, nullptr, &target);
        SDL_DestroyTexture(texture);
        SDL_FreeSurface(picture);
    }

    void Text(std::istream& line)
    {
        int x, y, size;
        line >> x >> y >> size;
        SDL_Color color = ReadColor(line);
        std::string words;
        std::getline(line >> std::ws, words);
        TTF_Font* font = TTF_OpenFont(kFont, size);
        if (!font)
            Fail(std::string("no font for the labels: ") + TTF_GetError());
        if (SDL_Surface* drawn = TTF_RenderUTF8_Blended(font, words.c_str(), color)) {
            SDL_Texture* texture = SDL_CreateTextureFromSurface(m_Renderer, drawn);
            SDL_Rect target{x - drawn->w / 2, y - drawn->h / 2, drawn->w, drawn->h};
            SDL_RenderCopy(m_Renderer, texture, nullptr, &target);
            SDL_DestroyTexture(texture);
            SDL_FreeSurface(drawn);
        }
        TTF_CloseFont(font);
    }

    void Save(std::istream& line)
    {
        std::string file;
        line >> file;
        SDL_RenderFlush(m_Renderer);
        if (IMG_SavePNG(m_Surface, file.c_str()) != 0)
            Fail("cannot write " + file + ": " + IMG_GetError());
    }

private:
    SDL_Surface* m_Surface = nullptr;
    SDL_Renderer* m_Renderer = nullptr;
};

} // namespace

int main(int, char**)
{
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    TTF_Init();
    Sheet sheet;
    for (std::string text; std::getline(std::cin, text);) {
        std::istringstream line(text);
        std::string word;
        line >> word;
        if (word == "canvas")
            sheet.Canvas(line);
        else if (word == "picture")
            sheet.Picture(line);
        else if (word == "text")
            sheet.Text(line);
        else if (word == "save")
            sheet.Save(line);
        else if (!word.empty())
            Fail("unknown line: " + text);
    }
}
