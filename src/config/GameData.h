// Every static number that the game plays by: ships, enemies, prices, texts, products, rewards. Filled once
// at start, from the tables in assets/Data/ and from catalogs in its source files; afterwards it is only
// read, but for the few updates named below. Rows stay where they are until the process ends, so a pointer to
// one may be kept.
//
// A look-up that finds nothing answers none (a null pointer), 0 or the empty text.
#pragma once

#include "config/AchievementInfo.h"
#include "config/CardInfo.h"
#include "config/CharacterInfo.h"
#include "config/DailyGiftPack.h"
#include "config/DevicePiecePackage.h"
#include "config/GameTypes.h"
#include "config/IAPPackage.h"
#include "config/MachinePart.h"
#include "config/MissionReward.h"
#include "config/PartInfo.h"
#include "config/PlayerStanding.h"
#include "config/PowerInfo.h"
#include "config/PreBoosterPackageInfo.h"
#include "config/Progression.h"
#include "config/RewardPackages.h"
#include "config/SkillInfo.h"
#include "config/TradingPacks.h"
#include "engine/core/Vector.h"

#include <deque>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

enum class MissionTargetID;
enum class LANGUAGE_ID;

struct LanguageInfo
{
    LANGUAGE_ID languageID;
    std::string name;     // as its speakers call it
    std::string fileName; // of its texts below assets/Data/
    bool hasSpaces = true; // else a line may break after any letter
};

class GameData
{
public:
    // The one of this process.
    static inline GameData* Instance = nullptr;

    GameData() { Instance = this; }
    ~GameData()
    {
        if (Instance == this)
            Instance = nullptr;
    }
    GameData(const GameData&) = delete;
    GameData& operator=(const GameData&) = delete;

    // Once, at start.
    void Load(LANGUAGE_ID language);
    // Whenever another profile comes into use. Until then a player has passed, bought and unlocked nothing.
    void SetPlayer(const PlayerStanding* player) { m_Player = player; }
    const PlayerStanding* GetPlayer() const { return m_Player; }
    // A phone whose owner may cheat.
    bool IsTestDevice(std::string_view id) const;

    // --- Texts. Columns of EN.json and CN(S).json, both required: ID, Text.
    void LoadGameText(LANGUAGE_ID language);
    // Called after each load of texts, the first included: the place to remember the language and to redraw.
    std::function<void(LANGUAGE_ID)> OnTextsLoaded;
    std::string GetGameTextByID(int id) const;
    const std::vector<LanguageInfo>& GetLanguageInfos() const;
    const LanguageInfo* GetLanguageInfo(LANGUAGE_ID language) const;
    std::string GetRandomTips() const;
    bool HasSpaces() const { return m_HasSpaces; } // the language in use

    // --- What fights.
    const PartInfo* GetPartInfo(int id, PartType type) const;
    float GetPartValue1(int id, PartType type, int level) const;
    float GetPartValue2(int id, PartType type, int level) const;
    const CharacterInfo* GetFighterInfo(int id) const;
    const CharacterInfo* GetSubFighter(int id) const;
    const CharacterInfo* GetEnemyInfo(int id) const;
    const std::vector<CharacterInfo>& GetFighterInfos() const { return m_FighterInfoList; }
    const std::vector<CharacterInfo>& GetSubFighterInfos() const { return m_SubFighterInfoList; }
    EnemyType GetEnemyType(int id) const;
    int GetEnemyHP(const CharacterInfo& enemy, int level) const;
    const PowerInfo* GetPowerInfo(int level) const;
    const PetInfo* GetPetInfoByID(int id) const;
    // Where a gun sits on its ship, in world units.
    Vector3 GetMainPosition(int mainID, int level) const;
    // Gold coins that a destroyed enemy drops; drawn anew each time.
    int GetGoldPiece(int gold, CharacterSize size) const;
    static CharacterSize GetSizeType(std::string_view letter);
    static float GetSize(CharacterSize size);

    // --- Ships, wing ships and power cores as the player owns them.
    std::string GetMachineTitle(PartType type, int id) const;
    std::string GetUpgradeInfomation(PartType type, int id) const;
    static MachinePart GetFreshMachinePart(int id, PartType type);
    // All there are. The rows of Fighter.json, Sub.json and Shield.json are the lists.
    std::vector<int> GetPartIDs(PartType type) const;
    // Rarer parts come up less often. Chances in percent, the first for id 1.
    static std::span<const int> GetPartChances(PartType type);
    static int GetRandomPartID(PartType type);
    const LevelCondition* GetLevelCondition(int level) const;
    const UnlockCondition* GetUnlockCondition(int id, PartType type) const;
    int GetShopPrice(int id, int level, PartType type) const; // gold for the upgrade at this level
    int GetMainShipPiecePriceByID(int id) const { return GetPiecePrice(id, PartType::MAIN); }
    int GetSubShipPiecePriceByID(int id) const { return GetPiecePrice(id, PartType::SUB); }
    int GetCorePowerPiecePriceByID(int id) const { return GetPiecePrice(id, PartType::COREPOWER); }
    // Today's offer of pieces: chance decides on the part, the amount and the currency.
    DevicePiecePackage CreateNewMainDevicePack() const { return CreatePieceOffer(PartType::MAIN); }
    DevicePiecePackage CreateNewSubDevivePack() const { return CreatePieceOffer(PartType::SUB); }
    DevicePiecePackage CreateNewCoreDevivePack() const { return CreatePieceOffer(PartType::COREPOWER); }
    static CONSUME_CHANNEL GetConsumeChannelFromShopItem(PartType type);
    // Ranks run from 1 to 3.
    static const MachineRankConfig* GetMachineRankConfig(int rank);
    static int GetRankChangedValue(int rank);
    static int GetTargetPieceToRank(int nextRank);
    static std::string GetRankTiltle(int rank);
    static std::string GetSpineNameByRank(int rank); // the skin: "a" or "b"
    // Combat power, as shown on the upgrade screens.
    int GetAttackMainShipPoint(int id, int level, int rank) const;
    int GetAttackSubShipPoint(int id, int level, int rank) const;
    int GetPowerCorePoint(int id, int level, int rank) const;

    // --- Skills and cards.
    const SkillInfo* GetSkillInfo(int id) const;
    const std::vector<SkillInfo>& GetListSkillInfo() const { return m_SkillInfos; }
    const ShopPrice* GetSkillPrice(int id) const;
    const CardInfo* GetCardInfo(int id) const;
    const std::vector<CardInfo>& GetCardInfoList() const { return m_CardInfos; }
    const ShopPrice* GetCardPrice(int id) const;
    static int ConvertGoldToDiamond(int gold);       // for upgrades, skills and cards
    static int ConvertGoldPriceToGemPrice(int gold); // for pieces

    // --- Products, trades and boosters. The store writes its prices into the products.
    std::vector<IAPPackage*>& GetIAPList() { return m_IAPPackages; }
    IAPPackage* GetIAPPackByID(int packID) const;
    IAPPackage* GetIAPPackageByProductID(std::string_view productID) const;
    std::vector<IAPPackage*>& GetSaleIAPPackage() { return m_IAPPackagesSale; }
    IAPPackage* GetSaleIAPPackageByProductID(std::string_view productID) const;
    IAPPackage* GetIAPPackageSaleByID(int packID) const;
    IAPPackage* FindProduct(std::string_view productID) const; // also one of a sale
    std::vector<IAPPackage*>& GetIAPGunPackages() { return m_IAPGunPackages; }
    std::vector<IAPPackage*> GetStarterPackages() const { return m_StarterPackages; }
    const std::vector<TradingGoldPack>& GetTradingGoldList() const;
    const std::vector<TradingItemPack>& GetTradingItemList() const;
    const TradingGoldPack* GetTradingGoldPackage(int id) const;
    const PreBoosterPackageInfo* GetPreBoosterPackagedInfo(PreBoosterType type) const;
    const PreBoosterPackageInfo* GetSuperPreBoosterPackageInfo(SuperPreBoosterType type) const;
    // The double-gold booster after so many levels passed. Columns of GoldBoosterPrice.json:
    // ID (required), Price.
    int GetBetPrice(int levelsPassed) const;
    static double GetSaleExpiredTime() { return 86400.0; } // seconds that an offer stays open
    // What the player has bought once grants no doubled gems any more.
    void UpdateIAPPackageState();
    void SetDoubleForAllGemPack(bool isDouble);

    // --- Rewards and fixed prices.
    const std::vector<AchievementInfo>& GetAchievementInfos() const { return m_AchievementInfos; }
    const std::vector<DailyGiftPack>& GetDailyGift() const { return m_DailyGiftPacks; }
    const DailyGiftPack* GetDailyGiftPackByDay(int day) const; // from 1
    // Gifts count double for players of a high VIP rank.
    void UpdateDailyGiftContent();
    int GetVipRank(int vipPoint) const;
    const VipPackage* GetVipPackageByRank(int vipRank) const;
    // Again after each change of language: the benefits are texts.
    void LoadVipPackage();
    std::vector<OnlinePackage> GetOnlinePackages() const;
    std::vector<SpinPackage> GetSpinePackages() const;
    std::vector<BoxRewardPackage> GetNormalBoxRewardPackages() const;
    std::vector<BoxRewardPackage> GetEpicBoxRewardPackages() const;
    const BoxRewardPackage* GetNormalRewardByID(int id) const;
    const BoxRewardPackage* GetEpicRewardByID(int id) const;
    int GetMissionReward(int level, GameMode mode, MissionTargetID mission) const; // gold
    static int GetNextTargetEndlessMission2(int level);                            // kills
    static int GetEndlessMissionReward(int level);                                 // gold
    static constexpr int GetNormalBoxPrice() { return 5000; }                      // gold
    static constexpr int GetEpicBoxPrice() { return 200; }                         // gems
    static constexpr int GetGoldLifePrice(int lifes) { return lifes * GOLD_LIFE_PRICE; }
    static constexpr int GetGemLifePrice(int lifes) { return lifes * GEM_LIFE_PRICE; }
    int GetReplacePlanePrice() const;        // gold for choosing other ships before a level
    static int GetSkipQuestPrice(int level); // gems for finishing a main quest at once
    static CURRENCY_CHANNEL GetCurrencyChannelFromPackageSource(PACK_SOURCE source);

    // --- Colours.
    static Color GetBulletColor(int milestone);
    static Color GetExplosionColor(BulletExplosionColor color);
    static BulletExplosionColor GetPlayerExplosionColorType(int milestone);
    static Color GetBullet12MainColor(int level);
    static Color GetAuraItemColor(int coreID);
    static Color GetItemColor(Item item);
    static std::string GetExtensionByBooster(int currentBooster);

    static constexpr int GOLD_LIFE_PRICE = 1000, GEM_LIFE_PRICE = 7;
    // How strongly the use of a part counts towards the offers made for it.
    static constexpr int engagement_point_RESELECT = 6, engagement_point_NORMAL = 1,
                         engagement_point_GETITEM = 3;
    // Preferences that hold today's offers of pieces.
    static constexpr const char* key_main_selling = "key_main_selling";
    static constexpr const char* key_sub_selling = "key_sub_selling";
    static constexpr const char* key_core_selling = "key_core_selling";

private:
    void LoadParts();
    void LoadCharacters();
    void LoadUnlockConditions();
    void LoadShipPrices();
    void LoadSkills();
    void LoadCards();
    void LoadProducts();
    void LoadSaleProducts();
    void LoadRewards();

    int GetPiecePrice(int id, PartType type) const;
    DevicePiecePackage CreatePieceOffer(PartType type) const;
    int GetShipPoint(const CharacterInfo* ship, int level, int damage, int card, int rank) const;

    Ref<const PlayerStanding> m_Player;
    std::unordered_map<int, std::string> m_GameTexts;
    bool m_HasSpaces = true;

    std::vector<PartInfo> m_MainPartInfoList, m_SubPartInfoList, m_ShieldPartInfoList;
    std::vector<CharacterInfo> m_FighterInfoList, m_SubFighterInfoList, m_EnemyInfoList;
    std::vector<PowerInfo> m_PowerInfoList;
    std::unordered_map<int, PetInfo> m_PetInfos;

    std::vector<UnlockCondition> m_UnlockMainCondition, m_UnlockSubCondition, m_UnlockCorePowerCondition;
    std::unordered_map<int, LevelCondition> m_LevelConditions;
    // By level.
    std::unordered_map<int, ShopPrice> m_ShopMainShipPrices, m_ShopSubShipPrices, m_ShopCorPowerPrices;

    std::unordered_map<int, ShopPrice> m_SkillPrices, m_CardPrices;
    std::vector<SkillInfo> m_SkillInfos;
    std::vector<CardInfo> m_CardInfos;

    std::deque<IAPPackage> m_Products; // all of them; the lists below pick theirs
    std::vector<IAPPackage*> m_IAPPackages, m_IAPPackagesSale, m_IAPGemPackages, m_StarterPackages,
        m_IAPGunPackages;
    std::unordered_map<int, int> m_BetGoldPrices;

    std::vector<AchievementInfo> m_AchievementInfos;
    std::vector<MissionReward> m_MissionRewards;
    std::vector<DailyGiftPack> m_DailyGiftPacks;
    std::vector<VipPackage> m_VipPackages;
};
