// The owner of the player's profile, and the door through which the rest of the game changes it. It loads the
// profile when it is created, saves it, hands the game's events to quests and achievements, and pays out rewards
// and purchases. It survives all scene changes.
//
// Its operations stand in one source file for each section below.
#pragma once

#include "config/DevicePiecePackage.h"
#include "engine/scene/Component.h"
#include "profile/PhotonPlayerData.h"
#include "profile/PlayerProfile.h"

#include <memory>

enum class MissionTargetID;
enum class PlayMode;
class AchievementManager;
class DailyQuestManager;
class MainQuestManager;
class QuestManager;
struct IAPPackage;
struct ItemPackage;

class ProfileManager : public Component
{
public:
    static inline Ref<ProfileManager> Instance;

    ProfileManager();
    ~ProfileManager() override;

    // --- The profile (ProfileManager.cpp)

    PlayerProfile& GetMyProfile() { return *m_LocalProfile; }
    void CreateOrLoadLocalProfile();
    void InitProfile() { CreateOrLoadLocalProfile(); }
    void CreateNewPlayer();
    // With the limit, a request within 5 seconds of the last save is dropped.
    void SaveUserData(bool checkCoolDown) { m_LocalProfile->SaveDataToLocal(checkCoolDown); }
    static std::string GetPlayerCacheFile();
    static std::string GetCacheFolderPath();

    // --- Quests and achievements. `info` is a number or a flag as text, by kind of event.

    void NotifiAchievement(MissionTargetID id, const std::string& info);
    void NotifOutsideQuest(MissionTargetID id, const std::string& info); // daily, then main quests
    void NotifOutsideQuestKillEnemy(EnemyType type, int amount);
    void NotifIngameQuest(MissionTargetID id, const std::string& info); // missions of the level
    class AchievementManager& AchievementManager() { return *m_AchievementManager; }
    class DailyQuestManager& DailyQuestManager() { return *m_DailyQuestManager; }
    class MainQuestManager& MainQuestManager() { return *m_MainQuestManager; }
    std::unique_ptr<QuestManager> questManager;

    // --- Money and goods. They return what he has then; with `isUpdate` the counters on screen follow.

    bool IsEnoughGold(int amount) const { return m_LocalProfile->IsEnoughGold(amount); }
    bool IsEnoughDiamond(int amount) const { return m_LocalProfile->IsEnoughDiamond(amount); }
    int AddGold(int amount, CURRENCY_CHANNEL channel, bool isUpdate);
    int ConsumeGold(int amount, CONSUME_CHANNEL channel, bool isUpdate);
    int AddGem(int amount, CURRENCY_CHANNEL channel, bool isUpdate);
    int ConsumeGem(int amount, CONSUME_CHANNEL channel, bool isUpdate);
    // A price in gold or gems; the counters follow.
    bool CanPay(int price, CURRENCY_UNIT unit) const;
    // The same, and who can't is asked whether he wants to see the shop that sells more.
    bool CanPayOrSeesShop(int price, CURRENCY_UNIT unit) const;
    void Pay(int price, CURRENCY_UNIT unit, CONSUME_CHANNEL channel);
    void AddPreBooster(PreBoosterType type, int amount);
    void AddSuperPreBooster(SuperPreBoosterType type, int amount);
    const std::vector<bool>& GetUsingPreBooster() const { return m_LocalProfile->GetUsingPreBooster(); }
    const std::array<int, 2>& GetUsingSuperPreBooster() const
    {
        return m_LocalProfile->GetUsingSuperPreBooster();
    }
    bool IsUsingPreBooster(PreBoosterType type) const
    {
        return m_LocalProfile->IsUsingPreBooster(static_cast<int>(type));
    }
    bool IsEnoughLifeToPlay() const { return m_LocalProfile->IsEnoughLifeToPlay(); }
    bool IsEnoughLifeToPlayBossMode() const { return m_LocalProfile->IsEnoughLifeToPlayBossMode(); }

    // --- Parts, levels, modes.

    std::vector<int> GetUsingPart() const; // main ship, power core, wing ship
    int GetUsingPartByPartType(PartType type) const { return m_LocalProfile->GetUsingPartID(type); }
    void SelectMainPart(int id) { m_LocalProfile->SetMainPart(id); }
    void SelectSubPart(int id) { m_LocalProfile->SetSubPart(id); }
    void SelectShieldPart(int id) { m_LocalProfile->SetShieldPart(id); } // power core
    void ClearSelection() { m_LocalProfile->ClearSelects(); }
    void UpgradePart(int id, PartType type) { m_LocalProfile->UpgradePart(id, type); }
    bool IsEnoughStar(int amount) const; // always from VIP rank 10 on, and while cheating
    int GetLevelPass() const { return m_LocalProfile->GetLevelPass(); }
    int GetStarByLevel(int level) const { return m_LocalProfile->GetTotalStarByLevel(level); }
    void SetCurrentPlayMode(PlayMode mode) { m_LocalProfile->SetPlayMode(mode); }
    PlayMode GetCurrentPlayMode() const { return m_LocalProfile->GetCurrentPlayMode(); }
    void SetGodMode(); // for developers: all levels at the next start, and the cheat keys

    // --- Rewards and purchases (Grants.cpp)

    // Pays one reward line, with so many percent more. Cards and pieces are not paid here: cards are unlocked by
    // whoever gives them, pieces go through ProcessDeviceItemPack.
    void ProcessItemPack(ItemPackage& line, PACK_SOURCE source, bool isUpdate, int bonusPercent);
    void ProcessDeviceItemPack(int id, int amount, Item item);
    void BuyIAPItem(const std::string& productID);
    // It is sold once and he has it, or it raises a part that can't rise: he shall not pay for it.
    bool HasNoUseFor(const IAPPackage& product) const;
    // Grants the goods that were sold, or what the product holds now.
    void OnBuyIAPSuccess(const std::string& productID, std::vector<ItemPackage> goods = {});
    void OnBuyIAPFail(const std::string& productID);
    int CheckingSubscriptionNewDay(); // gives a premium player his daily gems, and says how many

    // --- Today's offers of pieces: main ship, wing ship, power core (PieceOffers.cpp)

    void GenerateDevicePieceToSell();
    void LoadDeviePieceToSell();
    void SaveDevicePiecePackage();
    std::vector<DevicePiecePackage>& GetSellingDevicePiecePack()
    {
        return m_CurrentSellingDevicePiecePackage;
    }
    // Takes one of the offers above. Asks to open a shop when money is short. Saves at once.
    void BuyDevicePiecePack(DevicePiecePackage& offer);
    std::vector<DevicePiecePackage> m_CurrentSellingDevicePiecePackage;

    // --- Online play, sign-in and cloud (Account.cpp). No service answers.

    PhotonPlayerData playerData;
    void InitialPhotonData();
    void Authenticate(bool showLoading);
    void GetMyInfo();
    void InitFacebook() { Authenticate(false); }
    void InitCallback() { Authenticate(false); }
    void FBLoginCallback();
    // The callback comes when he is signed in. Without a service he reads that there is none.
    void LoginFacebook(std::function<void()> callback);
    bool IsLoggedInFB() const { return IsLoggedIn; }
    void FBLogout() { IsLoggedIn = false; }
    void ShowFBLoading() {}
    void OnAuthenticated() { m_Authenticated = true; }
    void OnHideHost(bool isGameShown);
    const std::string& GetFacebookID() const { return m_FacebookID; }
    void GetInfoCallback(const std::string& json);
    void SynchronizeUserData();
    void SaveUserDataToCloud();
    void DeleteUserData(const std::string& uid);
    Routine LoadMyAvatar();    // from his address into the file below
    void OnSelectShip(int id); // its picture becomes the player's avatar
    void LogFBPurchaseEvent(float /*amount*/, const std::string& /*currency*/, const std::string& /*package*/)
    {
    }
    bool IsAppInstalled(const std::string& /*bundleID*/) const { return false; }
    static std::string GetMyAvatarFilePath();
    static std::string GetAvatarFilePathFromFacebookID(const std::string& id);
    static std::string GetFriendListCacheFile();
    static std::string GetRequestListCacheFile();
    static std::string GetInviteAbleFriendListCacheFile();

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnApplicationQuit() override;

private:
    void UseProfile(std::unique_ptr<PlayerProfile> profile);
    static std::string KeepAside(const std::string& text); // the file's name
    bool TryToLoad(const std::string& text);
    void GrantProduct(const IAPPackage& product, std::vector<ItemPackage> goods);
    void MergeWithCloud(std::unique_ptr<PlayerProfile> cloud);

    std::unique_ptr<PlayerProfile> m_LocalProfile;
    std::unique_ptr<class AchievementManager> m_AchievementManager;
    std::unique_ptr<class DailyQuestManager> m_DailyQuestManager;
    std::unique_ptr<class MainQuestManager> m_MainQuestManager;
    std::function<void()> m_LoginCallback;
    std::string m_FacebookID = "--";
    bool IsLoggedIn = false, m_Authenticated = false;
};

inline PlayerProfile& Profile()
{
    return ProfileManager::Instance->GetMyProfile();
}
