// A list of items: what they do, or how likely each is to come out of a box or a wheel.
//
//     auto* infos = GUIManager::Instance->GetScreen<PopupItemInfos>(UIID::ITEM_INFOS);
//     infos->Setup(PopupItemInfos::TYPE::RATE, sprites, &chances, items);
//     GUIManager::Instance->ShowUIPopup(infos, false);
#pragma once

#include "config/ItemInfo.h"
#include "framework/ChanceTable.h"
#include "framework/UICanvas.h"

class Picture;
class ScrollRect;
class Text;

class PopupItemInfos : public UICanvas
{
public:
    enum class TYPE
    {
        RATE,
        INFO
    };
    // A line for each picture. The chances and the items, in the same order, may be left out; an item that isn't
    // known stays a surprise.
    void Setup(TYPE type, const std::vector<SpriteRef>& sprites, const ChanceTable<int>* chances,
               const std::vector<ItemInfo>& items);
    void Setup(TYPE type, const std::vector<Ref<Picture>>& images, const ChanceTable<int>* chances,
               const std::vector<ItemInfo>& items);

    // "12.50%", of an entry; empty when the table is shorter.
    static std::string RateOf(const ChanceTable<int>& chances, std::size_t entry);

    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override;

private:
    Ref<Text> labelTitle;
    Ref<ScrollRect> m_ScroolRect;
    Ref<Object> m_ItemInfoParent, m_ItemInfoPrefab;
};
