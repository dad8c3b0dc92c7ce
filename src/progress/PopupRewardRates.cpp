#include "progress/PopupRewardRates.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Log.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/ScrollRect.h"
#include "progress/RewardRates.h"
#include "progress/RewardRows.h"

REGISTER_COMPONENT(PopupRewardRates);

void PopupRewardRates::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ScroolRect", m_ScroolRect)("RewardRateParent", m_RewardRateParent);
    fields("RewardRatePrefab", m_RewardRatePrefab);
    fields.Operation<&PopupRewardRates::SetupBox>("Setup", this);
}

void PopupRewardRates::Setup(const std::vector<SpriteRef>& sprites, const ChanceTable<int>& chances)
{
    Log::Info("Reward rates: " + std::to_string(sprites.size()));
    FillRows(*m_RewardRateParent, *m_RewardRatePrefab, sprites,
             [&, slot = std::size_t{0}](Object& row, const SpriteRef& sprite) mutable {
                 row.Get<UIRewardRate>()->Setup(sprite, GameText(TextId::SURPRISE),
                                                PopupItemInfos::RateOf(chances, slot++));
             });
    m_ScroolRect->ToStart();
}

void PopupRewardRates::Setup(const std::vector<Ref<Picture>>& images, const ChanceTable<int>& chances)
{
    std::vector<SpriteRef> sprites;
    for (const Picture* image : images)
        sprites.push_back(image->m_Sprite);
    Setup(sprites, chances);
}

void PopupRewardRates::SetupBox()
{
    const RewardRates rates(GameData::Instance->GetNormalBoxRewardPackages());
    Setup(rates.sprites, rates.chances);
}
