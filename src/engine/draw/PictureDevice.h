// What turns a sorted list into a picture: the graphics chip, or this program itself where there is none.
#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Painter.h"

#include <memory>
#include <unordered_set>

struct SDL_Renderer;
struct SDL_Texture;

class PictureDevice : public TextureDevice
{
public:
    // What the list shows is read, as before any drawing.
    static void ReadTextures(const DrawList& list);
    // Positions in the list are pixels of the picture by now, and so are its clips.
    virtual void Draw(DrawList& list, int width, int height) = 0;
    // The picture last drawn.
    virtual Image Read() = 0;
    // Brings it to the window.
    virtual void Show(const Rect& place) = 0;
};

class MemoryDevice : public PictureDevice
{
public:
    // Without a renderer there is nothing to show.
    explicit MemoryDevice(SDL_Renderer* renderer) : m_Renderer(renderer) {}
    ~MemoryDevice() override;
    void Draw(DrawList& list, int width, int height) override;
    Image Read() override { return m_Picture; }
    void Show(const Rect& place) override;
    void Forget(Texture&) override {}
    void Expect(Texture&) override {}
    void Update(Texture&, int, int, const Image&) override {}

private:
    SDL_Renderer* m_Renderer;
    SDL_Texture* m_Shown = nullptr;
    Image m_Picture;
};

class ChipDevice : public PictureDevice
{
public:
    explicit ChipDevice(SDL_Renderer* renderer);
    ~ChipDevice() override;
    void Draw(DrawList& list, int width, int height) override;
    Image Read() override;
    void Show(const Rect& place) override;
    void Forget(Texture& texture) override;
    void Expect(Texture& texture) override;
    void Update(Texture& texture, int x, int y, const Image& image) override;

private:
    SDL_Texture* Upload(Texture& texture);
    // On its way to the chip, some rows with each picture, for all at once would be felt.
    struct Arrival
    {
        Texture* texture;
        SDL_Texture* made = nullptr;
        int rows = 0; // that are there
    };
    bool Take(Arrival& arrival, int rows); // true when it is over, also when there is no room
    void TakeExpected();
    void AddWhite(Texture& texture);
    static void DropWhite(std::span<DrawVertex> vertices);
    static void PlaceOnBoth(std::span<DrawVertex> vertices, const Texture& texture);
    SDL_Texture* MakeTarget(int width, int height);

    SDL_Renderer* m_Renderer;
    SDL_Texture* m_Picture = nullptr;
    int m_Width = 0, m_Height = 0;
    std::unordered_set<Texture*> m_Held;
    std::vector<Arrival> m_Arrivals;
};
