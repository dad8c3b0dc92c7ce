// Lets a price button be pressed only while the player can pay.
#pragma once

#include "engine/scene/Component.h"

class Button;

class DataChecker : public Component
{
public:
    bool isGold = false; // else gems
    int amount = 0;
    Ref<Button> btn;

    void OnEnable() override;
    void Describe(Fields& fields) override;
};
