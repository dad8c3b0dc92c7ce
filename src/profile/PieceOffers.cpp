// Three offers of pieces: for a main ship, a wing ship and a power core. They live in preferences until the shop
// renews them.
#include "profile/ProfileManager.h"

#include "config/GameData.h"
#include "engine/core/Preferences.h"
#include "framework/EventManager.h"

namespace {
constexpr struct
{
    const char* key;
    DevicePiecePackage (GameData::*create)() const;
} kOffers[] = {{GameData::key_main_selling, &GameData::CreateNewMainDevicePack},
               {GameData::key_sub_selling, &GameData::CreateNewSubDevivePack},
               {GameData::key_core_selling, &GameData::CreateNewCoreDevivePack}};
} // namespace

void ProfileManager::GenerateDevicePieceToSell()
{
    m_CurrentSellingDevicePiecePackage.clear();
    for (const auto& offer : kOffers)
        m_CurrentSellingDevicePiecePackage.push_back((GameData::Instance->*offer.create)());
    SaveDevicePiecePackage();
}

void ProfileManager::LoadDeviePieceToSell()
{
    m_CurrentSellingDevicePiecePackage.clear();
    for (const auto& offer : kOffers) {
        const std::string text = Preferences::GetString(offer.key);
        const auto stored = text.empty() ? std::nullopt : DevicePiecePackage::FromJsonString(text);
        m_CurrentSellingDevicePiecePackage.push_back(stored ? *stored
                                                            : (GameData::Instance->*offer.create)());
    }
    SaveDevicePiecePackage();
}

void ProfileManager::SaveDevicePiecePackage()
{
    for (std::size_t i = 0; i < m_CurrentSellingDevicePiecePackage.size(); ++i)
        Preferences::SetString(kOffers[i].key, m_CurrentSellingDevicePiecePackage[i].ToJsonString());
}

void ProfileManager::BuyDevicePiecePack(DevicePiecePackage& offer)
{
    if (offer.isBought || !CanPayOrSeesShop(offer.price, offer.currency))
        return;
    Pay(offer.price, offer.currency, CONSUME_CHANNEL::BUY_PIECE);
    m_LocalProfile->AddPiece(offer.id, offer.amount, offer.partType);
    offer.isBought = true;
    SaveDevicePiecePackage();
    SaveUserData(false); // price, pieces and the mark go together
    EventManager::TriggerEvent("UpdateShopInfo");
}
