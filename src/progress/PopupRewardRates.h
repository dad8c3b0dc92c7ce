// How likely each slot of a table of rewards is, two to a line, without telling how much is in it. The wheel and the boxes tell
// more, in PopupItemInfos, so nothing leads here.
#pragma once

#include "engine/draw/Sprite.h"
#include "framework/ChanceTable.h"
#include "framework/UICanvas.h"

#include <vector>

class Picture;
class ScrollRect;

class PopupRewardRates : public UICanvas
{
public:
    // Pictures and chances in the same order.
    void Setup(const std::vector<SpriteRef>& sprites, const ChanceTable<int>& chances);
    void Setup(const std::vector<Ref<Picture>>& images, const ChanceTable<int>& chances);
    void SetupBox(); // a lucky box's, when it is opened by its id alone

    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<ScrollRect> m_ScroolRect;
    Ref<Object> m_RewardRateParent, m_RewardRatePrefab;
};
