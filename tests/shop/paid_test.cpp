// What is sold for real money, and the pieces of each day.
#include "../RunningGame.h"

#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Widgets.h"
#include "screens/menu/upgrade/PopupUpgradeRank.h"
#include "shop/BuyButton.h"
#include "shop/UIIAPPackage.h"

namespace {
struct PaidTest : RunningGame
{
    // He answers the store with "Pay" or "Cancel". Gives the price that it has asked.
    std::string Answer(const std::string& button)
    {
        Run(0.5f);
        const Object* card = Widgets::Find("PayCard/Content").object;
        if (!card)
            return "none: it was asked for nothing";
        const std::string price = Widgets::TextOf(*card->Child("Words"));
        card->Child(button)->Get<Button>()->Click();
        Run(1.f);
        return price;
    }
};

TEST_F(PaidTest, TheStoreAsksThePriceThatHeHasReadForThePartThatHeHasSeen)
{
    const GameData& data = *GameData::Instance;
    Object& button = *Instantiate("BuyButton", {.parent = Screens().GetMainCanvas()});
    auto& offer = *button.Get<BuyButton>();
    offer.Offer(*data.GetIAPPackageByProductID("epicbox1"),
                data.GetSaleIAPPackageByProductID("epicbox1sale"));
    offer.OnBuy();
    EXPECT_EQ(Answer("Cancel"), Widgets::TextOf(button));

    auto& ranks = *Screens().GetScreen<PopupUpgradeRank>(UIID::UPGRADE_RANK);
    for (const PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER}) {
        SCOPED_TRACE(data.GetMachineTitle(type, 1));
        ranks.Setup(1, type);
        ranks.OnBuyUpgrade();
        EXPECT_EQ(Answer("Pay"), Widgets::TextOf(*ranks.GetObject().Find("Content/ButtonBuy/Price")));
        EXPECT_EQ(Profile().GetMachineRankByID(1, type), 2);
    }
}

TEST_F(PaidTest, WhatHeHasIsNotSoldAgain)
{
    Screens().OpenUIPopup(UIID::InApp, false);
    Run(0.5f);
    const Object& packs =
        *Widgets::Find("PackPage").object->GetInChildren<UIIAPPackage>()->GetObject().Parent();
    const int offered = packs.ChildCount();
    const auto isPremiumOffered = [] { return Widgets::Find("PopupSubcription/Content/Buy").shown; };
    Screens().OpenUIPopup(UIID::SUBCRIPTION_Deprecated, false);
    Run(0.5f);
    EXPECT_TRUE(isPremiumOffered());
    for (const char* product : {"gunpack1", "doublegold", "premium1"})
        ProfileManager::Instance->OnBuyIAPSuccess(product);
    Run(0.5f);
    EXPECT_FALSE(isPremiumOffered());
    EXPECT_EQ(packs.ChildCount(), offered - 2) << "he has the first two of them";
}

TEST_F(PaidTest, PiecesAreOfferedAnewEachDay)
{
    const auto isBought = []() -> bool& {
        return ProfileManager::Instance->GetSellingDevicePiecePack().at(0).isBought;
    };
    isBought() = true;
    Profile().SetDateTimeSellPieceDevice(Clock::Now().AddDays(-1.));
    Screens().OpenUIPopup(UIID::SHOP, false);
    Run(0.5f);
    EXPECT_FALSE(isBought()) << "yesterday's are still there";
}
} // namespace
