// His ships aren't up to the level that he is about to fly: he may go to the hangar first, fly anyway, or think again.
#pragma once

#include "framework/UICanvas.h"

#include <vector>

class Picture;

class PopupUpgradeRemind : public UICanvas
{
public:
    void Setup();
    void OnContinuePlay();
    void OnUpgrade();
    void OnCancel();

    void OnBack() override { OnCancel(); }
    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Picture> m_ImageMainShip;
    std::vector<Ref<Picture>> m_ImageSubShips;
};
