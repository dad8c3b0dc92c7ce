// The packs for beginners, each sold once: one alone, or all four to choose from.
#pragma once

#include "framework/UICanvas.h"

class Button;
class BuyButton;
class Picture;
class Text;
struct IAPPackage;

class StarterPack : public UICanvas
{
public:
    void InitPack(); // before it is shown
    // Standing alone, it shows no buttons for the other packs.
    void SelectPack(const IAPPackage* pack, bool standsAlone);
    void SelectPack(int place); // from 1

    void OnCreate() override;
    void OnStartOpen() override;
    void Describe(Fields& fields) override;

private:
    void CheckPackBought();
    int m_CurrentSelectedPack = 1;
    Ref<Object> m_PanelButtonPacks, m_Items, m_Item, m_ImageBought;
    Ref<Picture> m_ImagePack;
    Ref<Text> m_Title, m_Description, m_Percent, m_VipPoint;
    std::vector<Ref<Button>> m_ButtonPacks;
    std::vector<Ref<Object>> m_ImagePackBought;
    Ref<BuyButton> m_Buy;
};
