// Tells what the player has just received. It goes by itself, and gold and gems fly from it to their counters.
#pragma once

#include "engine/draw/Sprite.h"
#include "framework/widgets/ScalingPopup.h"
#include "progress/ClaimEffect.h"

#include <optional>
#include <string>

class Picture;
class Text;

class PopupRewards : public ScalingPopup
{
public:
    // Before it is shown.
    void SetupRewardGold(int gold);
    void SetupRewardGem(int gems);
    void SetupRewardItem(SpriteRef sprite, int amount);

    void OnStartOpen() override;
    void OnClose() override; // not while it appears
    void OnDisable() override;
    void Describe(Fields& fields) override; // the names below without _

private:
    void SetupMoney(Item item, int amount);
    void ShowAmount(float amount);
    Ref<Picture> _ImageGem;
    Ref<Text> _txtInfo;
    int m_Amount = 0;
    std::optional<ClaimEffect> m_Money;
    bool _IsEnableClose = false;
};
