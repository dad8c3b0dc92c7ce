// A gunship that falls apart into two halves, which fight on.
#pragma once

#include "enemies/RosterEnemy.h"

class Enemy146 : public RosterEnemy
{
public:
    void OnStartDead() override;
};
