// The hangar: main ships, wing ships and power cores, a page for each kind. The first visit teaches how to upgrade a ship
// and to learn its skill.
#pragma once

#include "config/GameTypes.h"
#include "screens/menu/upgrade/PartPages.h"

class UIUpgradeItem;

class PopupUpgrade : public PartPages
{
public:
    void Setup(int openTab); // 1 main ships, 2 wing ships, 3 power cores

    void OnCreate() override;
    void OnStartOpen() override;
    void OnFrame() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    void FillLists();
    Routine Teach();
    Routine TeachSkill();
    Routine ComeToWords();
    void HoldTouches(bool hold);
    UIUpgradeItem& FirstShip() const;

    std::vector<Ref<Object>> m_Notifications; // by kind
    Ref<Object> _Blocker;                     // over tabs and counters, too
    bool _IsCreatContent = false;
};
