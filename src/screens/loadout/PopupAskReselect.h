// What it costs to choose other ships for the next match: a free change if the player has one, else gold. It pays once,
// and the chooser takes its place.
#pragma once

#include "framework/widgets/ScalingPopup.h"

class Text;

class PopupAskReselect : public ScalingPopup
{
public:
    void Show(); // writes the price, before it is shown

    void Free();
    void UseGold();
    void WatchVideo(); // for a template that offers it

    void OnClose() override; // the ships of the loadout popup fire again
    void OnCreate() override;
    void OnEnable() override;
    void Describe(Fields& fields) override; // the names below without _

private:
    // Since it was shown: whatever is tapped then comes too late.
    bool IsAnswered() const { return IsLeaving() || IsClosing; }
    void OpenChooser();

    Ref<Object> _btFree, _btYes;
    Ref<Text> _txtPrice, _txtAmount;
};
