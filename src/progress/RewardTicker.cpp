#include "progress/RewardTicker.h"

#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"
#include "framework/GameBasics.h"
#include "progress/UIItemPack.h"

REGISTER_COMPONENT(RewardTicker);

namespace {
constexpr float kSpeed = 150.f, kTile = 182.f; // units a second; from one tile to the next
constexpr int kLast = 1000;
} // namespace

void RewardTicker::Describe(Fields& fields)
{
    fields("Strip", m_Strip);
}

void RewardTicker::Fill(std::vector<BoxRewardPackage> rewards)
{
    m_Rewards = std::move(rewards);
    m_Next = 0;
    float x = 0.f;
    for (Object* tile : m_Strip->Children()) {
        tile->MakeLayout().SetAnchoredPosition({x, 0.f});
        ShowNextOn(*tile);
        x += kTile;
    }
}

void RewardTicker::ShowNextOn(Object& tile)
{
    ItemPackage& reward = m_Rewards[m_Next].item;
    tile.Get<UIItemPack>()->Setup(GameBasics::Instance->GetItemSpriteByID(reward.item),
                                  "+" + std::to_string(reward.GetAmount()));
    m_Next = (m_Next + 1) % m_Rewards.size();
}

void RewardTicker::OnFrame()
{
    if (m_Rewards.empty())
        return;
    const std::vector<Object*> tiles = m_Strip->Children();
    for (Object* tile : tiles) {
        Layout& layout = tile->MakeLayout();
        layout.SetAnchoredPosition(layout.AnchoredPosition() - Vector2{kSpeed * GameTime::Delta(), 0.f});
    }
    Object& first = *tiles.front();
    const float x = first.GetLayout()->AnchoredPosition().x;
    if (x > -kTile)
        return;
    first.GetLayout()->SetAnchoredPosition({x + kTile * static_cast<float>(tiles.size()), 0.f});
    first.SetSiblingIndex(kLast);
    ShowNextOn(first);
}
