// The next rank of a ship or core: what it will look like and how much stronger it gets. Enough of its pieces pay for it,
// or money. Then it turns into its new self before the player's eyes.
#pragma once

#include "config/GameTypes.h"
#include "framework/UICanvas.h"

#include <vector>

class Button;
class MixedPicture;
class Picture;
class Text;
class UIProgressBar;

class PopupUpgradeRank : public UICanvas
{
public:
    void Setup(int id, PartType partType); // one that he owns
    std::string GetIAPProductId() const;
    void OnUpgrade();
    void OnBuyUpgrade();

    void OnCreate() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void Celebrate();
    Routine Transform();
    void GatherPieces();

    int m_DeviceID = 1;
    PartType m_PartType = PartType::MAIN;
    int m_OldRank = 0, m_OldPower = 0, m_NewPower = 0;

    Ref<Text> m_Title, m_TextOldRankTitle, m_TextNewRankTitle, m_TextPowerChange, m_TextOldValue1,
        m_TextNewValue1, m_TextPrice;
    Ref<Picture> m_ImageOldItem, m_ImageNewItem;
    Ref<UIProgressBar> m_UIRankProgressBar;
    Ref<Button> m_ButtonUpgrade, m_ButtonBuy;

    // Over the window, until it is tapped.
    Ref<Object> m_UIUpgradeSuccess, m_Flash, m_Words, m_Gains;
    std::vector<Ref<Picture>> m_Pieces;
    Ref<MixedPicture> m_ImageIcon;
    Ref<Text> m_TextNewRank, m_TextNewPower, m_TextGain, m_TextLimit;
};
