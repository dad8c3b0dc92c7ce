// Offers two rewards for one video: gold, and something else. It goes by itself when the player doesn't care.
#pragma once

#include "config/ItemPackage.h"
#include "framework/UICanvas.h"

#include <vector>

class Text;

class PopupRewardVideo : public UICanvas
{
public:
    // Before it is shown: a line of gold, then one of gems, boxes or pieces.
    void Setup(const std::vector<ItemPackage>& rewards, std::function<void()> onClose);
    void OnWatch();

    void OnCreate() override { Init(false); }
    void OnFrame() override;
    void OnClose() override;
    void Describe(Fields& fields) override;

private:
    void OnWatchSuccess();
    ItemPackage GrantSecond();
    void Show(const std::vector<ItemPackage>& rewards);

    std::vector<ItemPackage> m_Rewards;
    enum class WatchState
    {
        Offered,
        Asked,
        Rewarded
    } m_WatchState = WatchState::Offered;
    float m_TimeLeft = 0.f; // seconds
    Ref<Text> m_TextTimeLeft;
    Ref<Object> m_Items, m_Item, m_Offer, m_PanelReward; // the last two take turns
};
