#include "framework/widgets/PopupItemInfos.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Text.h"
#include "framework/widgets/UIItemInfo.h"

REGISTER_COMPONENT(PopupItemInfos);

namespace {
enum OwnText
{
    CHANCES = 700,
    WHAT_THEY_DO = 707,
    GIVES = 708
};
constexpr float kLineHeight = 200.f, kViewHeight = 1338.f;
} // namespace

std::string PopupItemInfos::RateOf(const ChanceTable<int>& chances, std::size_t entry)
{
    if (entry >= chances.Entries().size())
        return {};
    return ToFixed(100. * chances.Entries()[entry].chance / chances.Total(), 2) + "%";
}

void PopupItemInfos::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("labelTitle", labelTitle)("ScroolRect", m_ScroolRect)("ItemInfoParent", m_ItemInfoParent);
    fields("ItemInfoPrefab", m_ItemInfoPrefab);
}

void PopupItemInfos::Setup(TYPE type, const std::vector<Ref<Picture>>& images,
                           const ChanceTable<int>* chances, const std::vector<ItemInfo>& items)
{
    std::vector<SpriteRef> sprites;
    for (const Picture* image : images)
        sprites.push_back(image->m_Sprite);
    Setup(type, sprites, chances, items);
}

void PopupItemInfos::Setup(TYPE type, const std::vector<SpriteRef>& sprites, const ChanceTable<int>* chances,
                           const std::vector<ItemInfo>& items)
{
    labelTitle->m_Text = GameText(type == TYPE::INFO ? WHAT_THEY_DO : CHANCES);
    FillRows(*m_ItemInfoParent, *m_ItemInfoPrefab, sprites,
             [&, i = std::size_t{0}](Object& line, const SpriteRef& sprite) mutable {
                 std::string title = GameText(TextId::SURPRISE), description;
                 if (i < items.size()) {
                     title = items[i].GetTitle();
                     if (items[i].amount > 1)
                         title += " x" + std::to_string(items[i].amount);
                     description = items[i].GetDescription();
                     if (description.empty())
                         description = GameText(GIVES) + " " + items[i].GetTitle() + " x" +
                                       std::to_string(items[i].amount);
                 }
                 line.Get<UIItemInfo>()->Setup(sprite, title, chances ? RateOf(*chances, i) : "",
                                               description);
                 ++i;
             });

    // The window is no higher than its lines.
    const float height = kLineHeight * static_cast<float>(sprites.size());
    Layout& view = *m_ScroolRect->GetObject().GetLayout();
    const float missing = std::min(height, kViewHeight) - view.Height();
    Layout& window = *m_Content->GetLayout();
    window.SetSize({window.Width(), window.Height() + missing});
    m_ScroolRect->ToStart();
}
