// A product as a store card knows it, set in the card's template.
#pragma once

#include "engine/draw/Sprite.h"

#include <string>

struct PackInfo
{
    std::string name;
    std::string iosProductID, androidProductID;
    SpriteRef sprite;

    // This program stands in for the Android one.
    const std::string& GetProductID() const { return androidProductID; }

    void Describe(Fields& fields)
    {
        fields("name", name)("iosProductID", iosProductID)("androidProductID", androidProductID)("sprite",
                                                                                                 sprite);
    }
};
