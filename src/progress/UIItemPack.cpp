#include "progress/UIItemPack.h"

#include "config/ItemPackage.h"
#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GameBasics.h"
#include "profile/PartPictures.h"

REGISTER_COMPONENT(UIItemPack);

void UIItemPack::Describe(Fields& fields)
{
    fields("Image", m_Image)("ImageBackground", m_ImageBackground)("Title", m_Title)("Desc", m_Desc);
    fields("Description", m_Description)("ImagePiece", m_ImagePiece)("BackgroundSprites",
                                                                     m_BackgroundSprites);
}

void UIItemPack::Setup(ItemPackage line)
{
    const int amount = line.GetAmount();
    Setup(line, "x" + std::to_string(amount));
}

void UIItemPack::Setup(const ItemPackage& line, const std::string& amount, Color color)
{
    const GameBasics& game = *GameBasics::Instance;
    switch (line.item) {
    case Item::MAIN_PART:
        return Setup(PartPictures::Own(line.id2, PartType::MAIN), amount, color);
    case Item::SUB_PART:
        return Setup(PartPictures::Own(line.id2, PartType::SUB), amount, color);
    case Item::CORE_PART:
        return Setup(PartPictures::Own(line.id2, PartType::COREPOWER), amount, color);
    case Item::MAIN_PIECE:
    case Item::SUB_PIECE:
    case Item::CORE_PIECE:
    case Item::RANDOM_PIECE:
        return SetupPiece(game.GetItemSpriteByID(line.item), amount);
    default:
        return Setup(game.GetItemSpriteByID(line.item), amount, color);
    }
}

void UIItemPack::Setup(SpriteRef sprite, const std::string& amount, Color color)
{
    ShowImage(sprite);
    Setup(amount);
    m_Description->m_Color = color;
}

void UIItemPack::Setup(const std::string& amount)
{
    Reset();
    m_Description->m_Text = amount;
    ShowGround(false);
}

void UIItemPack::Setup(const std::string& amount, Color color)
{
    Reset();
    m_Description->m_Text = amount;
    m_Description->m_Color = color;
}

void UIItemPack::SetupPiece(SpriteRef sprite, const std::string& amount, SpriteRef mark)
{
    if (m_ImagePiece && mark)
        m_ImagePiece->m_Sprite = mark;
    ShowImage(sprite);
    m_Description->m_Text = amount;
    m_Description->m_Color = {}; // not that of what the tile showed before
    ShowGround(true);
}

void UIItemPack::ShowImage(SpriteRef sprite)
{
    m_Image->m_Sprite = sprite;
    if (!sprite)
        return;
    // In its own proportions: its longer side fills the room.
    Layout& place = m_Image->GetObject().MakeLayout();
    const float room = std::max(place.Width(), place.Height());
    place.SetSize(sprite->size * (room / std::max(sprite->size.x, sprite->size.y)));
}

void UIItemPack::ShowGround(bool isPiece)
{
    const std::size_t ground = isPiece ? 1 : 0;
    if (m_ImageBackground && ground < m_BackgroundSprites.size())
        m_ImageBackground->m_Sprite = m_BackgroundSprites[ground];
    if (m_ImagePiece)
        m_ImagePiece->GetObject().SetActive(isPiece);
}

void UIItemPack::Reset()
{
    SetTitle("");
    SetDesc("");
}

void UIItemPack::SetTitle(const std::string& text)
{
    if (m_Title)
        m_Title->m_Text = text;
}

void UIItemPack::SetDesc(const std::string& text)
{
    if (m_Desc)
        m_Desc->m_Text = text;
}

void UIItemPack::SetScaleImage(float scale)
{
    m_Image->GetObject().SetLocalScale(scale);
}

void UIItemPack::SetImagePivot(Vector2 pivot)
{
    m_Image->GetObject().MakeLayout().pivot = pivot;
}
