// Pixels that the drawing device holds. They reach it when the texture is first drawn.
#pragma once

#include "engine/core/Ref.h"
#include "engine/draw/Image.h"

#include <functional>
#include <future>
#include <memory>
#include <string>
#include <vector>

class Sprite;

class Texture : public Trackable
{
public:
    Texture(std::string name, int width, int height);
    ~Texture();

    std::string name;
    int width, height;  // pixels
    bool smooth = true; // false: pixels stay square when enlarged

    // Replaces a part, for example one letter of a font's page.
    void Update(int x, int y, const Image& image);
    // One that a file stands behind: reads the pixels now, so that the first drawing needn't; gives them all back
    // until it is drawn again.
    void Ready();
    void Release();
    bool IsComing() const; // somebody still reads the pixels, and Ready would have to wait for him

    // --- For the device.

    // The pixels while the device doesn't hold them itself; empty for those that wait to be loaded.
    Image image;
    // Reads the pixels of a texture that a file stands behind.
    std::function<Image()> load;
    std::future<Image> coming; // somebody reads them already
    void* device = nullptr;
    bool hasWhite = false; // the device holds it once more in white, for flashes

    // Sprites made of it, which go with it.
    std::vector<std::unique_ptr<Sprite>> sprites;
};

// What draws. There is one at a time, and none before a screen is opened.
class TextureDevice
{
public:
    virtual ~TextureDevice() = default;
    virtual void Forget(Texture& texture) = 0;
    // Somebody reads its pixels or has read them; the device may take them little by little before they are drawn.
    virtual void Expect(Texture& texture) = 0;
    virtual void Update(Texture& texture, int x, int y, const Image& image) = 0;
    static TextureDevice* current;
};
