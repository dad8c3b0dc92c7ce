// Rewards in lists: with their chance, or with their amount.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <string>

class Picture;
class Text;

class UIRewardRate : public Component
{
public:
    void Setup(SpriteRef sprite, const std::string& title, const std::string& rate);

    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Picture> m_RewardImage;
    Ref<Text> m_LabelTitle, m_LabelRate;
};

class UIRewardItem : public Component
{
public:
    void Setup(SpriteRef sprite, const std::string& count);

    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Picture> m_RewardImage;
    Ref<Text> m_LabelCount;
};
