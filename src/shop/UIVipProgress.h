// How far it is to the next VIP rank. It leads to what the ranks bring.
#pragma once

#include "engine/scene/Component.h"

class Picture;
class Text;
class UIProgressBar;

class UIVipProgress : public Component
{
public:
    void Setup();
    void OnOpenVip();

    void OnStart() override { Setup(); }
    void Describe(Fields& fields) override;

private:
    Ref<Picture> _VipImage;
    Ref<Text> _LabelDesc;
    Ref<UIProgressBar> _ProgressBar;
};
