// One reward on a card: what it is, and how much of it. Product cards, packs, boxes and ranks are rows of these.
//
//     item->Setup(GameBasics::Instance->GetItemSpriteByID(Item::GEM), "x50");
#pragma once

#include "engine/core/Vector.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Picture;
class Text;
struct ItemPackage;

class UIItemPack : public Component
{
public:
    // A line of a product, with its picture and "x" before its amount. Ships and cores come in the player's looks.
    void Setup(ItemPackage line);
    // In other words.
    void Setup(const ItemPackage& line, const std::string& amount, Color color = {});
    void Setup(SpriteRef sprite, const std::string& amount, Color color = {});
    void Setup(const std::string& amount);
    void Setup(const std::string& amount, Color color); // the ground stays as it is
    // Pieces have a ground and a mark of their own.
    void SetupPiece(SpriteRef sprite, const std::string& amount, SpriteRef mark = {});

    void Reset(); // no title, no description
    void SetTitle(const std::string& text);
    void SetDesc(const std::string& text);
    void SetScaleImage(float scale);
    void SetImagePivot(Vector2 pivot);

    void Describe(Fields& fields) override; // the names below without m_

private:
    void ShowImage(SpriteRef sprite);
    void ShowGround(bool isPiece);
    Ref<Picture> m_Image, m_ImageBackground;
    Ref<Text> m_Title, m_Desc, m_Description; // the last one tells the amount
    Ref<Picture> m_ImagePiece;
    std::vector<SpriteRef> m_BackgroundSprites; // for items, for pieces
};
