// A line of the list that tells what items do or how likely they are.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Picture;
class Text;

class UIItemInfo : public Component
{
public:
    void Setup(SpriteRef sprite, const std::string& title, const std::string& rate, const std::string& desc);

    void Describe(Fields& fields) override;

private:
    Ref<Picture> m_ItemImage;
    Ref<Text> m_LabelTitle, m_LabelDesc, m_LabelRate;
};
