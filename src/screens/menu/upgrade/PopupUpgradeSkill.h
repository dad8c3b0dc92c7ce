// All skills by what carries them: a page each for those of main ships, wing ships and power cores. The hangar shows each below its
// ship, so nothing leads here.
#pragma once

#include "screens/menu/upgrade/PartPages.h"

class PopupUpgradeSkill : public PartPages
{
public:
    void Setup(); // before it is shown

    void OnStartOpen() override;
    void Describe(Fields& fields) override;

private:
    Routine Teach();
};
