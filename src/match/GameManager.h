// The game's conductor. It owns the configuration database, changes scenes behind the loading screen, starts, judges
// and ends every match, drops what falls from the dead, and is where everybody finds the player's ship and the camera.
// There is one, from the first managers' scene to the end of the process.
//
// Its operations stand in one source file for each section below.
#pragma once

#include "config/GameData.h"
#include "framework/ChanceTable.h"
#include "framework/GameBasics.h"
#include "framework/MatchPause.h"
#include "levels/Stage.h"

#include <map>

enum class PlayMode;
class Camera;
class CameraController;
class Character;
class MatchRules;
class Player;
struct BossInfor;
struct FbUserInfo;
struct PVPModeConfig;
struct PvPNextMatch;

enum class Key;

class GameManager : public GameBasics, public Stage
{
public:
    static inline Ref<GameManager> Instance;

    GameManager();
    ~GameManager() override;

    // --- Start-up, scene changes, application events (GameManager.cpp)

    GameData& GetGameData() { return m_GameData; }
    // Behind the loading screen; the callback runs once the scene stands. Dropped while another change is under way.
    void ChangeScene(const std::string& name, std::function<void()> callback = {});
    void ChangeToStartMenu();

    // The match's own pause: all that fights stands still, its routines too, camera and items; time and screens go on.
    bool IsPauseGame() const { return MatchPause::IsOn(); }
    void SetPauseGame(bool pause) { MatchPause::Set(pause); }
    void NormalUp();
    void SlowDown(); // a tenth of normal speed

    void RegisterPlayer(Ref<Player> player) { m_Player = player; }
    Player* GetPlayer() const { return m_Player; }
    void SetCameraController(Ref<CameraController> camera) { m_CameraController = camera; }
    CameraController* GetCameraController() const { return m_CameraController; }
    Object* GetTopBorder() const;
    Camera* GetMainCamera() const;
    const std::string& GetDeviceID() const { return m_DeviceID; }

    // --- A match begins (MatchStart.cpp)

    void PayLives(); // for the chosen mode, before its scene comes
    void StartGame();
    // The match never took place: lives, boosters and a change of ships that it took come back, once.
    void GiveBackPrice();
    PlayMode GetCurrentPlayMode() const;
    GameMode GetCurrentGameMode() const;
    // What is special about a mode; without one, about the one that is chosen.
    MatchRules& Rules(PlayMode mode) const;
    MatchRules& Rules() const { return Rules(GetCurrentPlayMode()); }
    // For the rules.
    void PlaceLevel(int level);
    void SetupCampaignMode();
    void SetupEndlessMode();
    double GetInStageTime() const { return m_InStageTime; } // without pauses, and until it was decided
    bool IsUsingPreBooster(PreBoosterType type) const;
    float GetMagnetPowerSpeed() const;
    bool IsImmortal() const { return isImmortal; } // level 1 at normal difficulty: a hit costs one hit point
    EnemyType GetEnemyType(int enemyID) const { return m_GameData.GetEnemyType(enemyID); }
    bool IsBossEnemy(int enemyID) const { return GetEnemyType(enemyID) == EnemyType::BOSS; }
    bool IsHasBoss() const;
    void ChangeControlMode(int mode);
    void ActiveSkill();
    void ActiveSuperShield();
    void ActiveSuperBoom();

    // --- A match is won or lost (MatchEnd.cpp)

    // From now on the match is won as soon as no spawner and no enemy is left.
    void StartWin();
    bool IsGoodToWin() const;
    void SetupWin2(); // the level's forced end comes to the camera; one without it is won at once
    void Win();
    void Lose(float waitSeconds);
    void UpdateQuestProgress(bool win);
    bool IsGoodToPause() const { return !IsWon && !IsLoss && !IsPreLose; }

    // --- The ship has died (MatchRevive.cpp)

    void Judge();         // a revive or the end
    void WaitForWinner(); // the same in online matches
    bool IsGoodToRevive() const;
    void AskingRevive();
    void Revive();
    bool IsPreLoseGame() const { return IsPreLose; } // until that is decided
    bool IsHighestMatchPoint() const;
    void SpectatorOpponentComplete();
    void DefeatBoss();

    // --- The way home (MatchHome.cpp)

    void OnHome();
    void OnHomeNextMatch();

    // --- Drops, score and combat factors (Drops.cpp)

    void CalculateCombatK(int hpDivisor, int damageDivisor);
    void AddScoresByHP(int maximumHP);
    void AddScores(double scores);
    void ClearScores() { m_CurrentScores = 0.; }
    double GetCurrentScores() const { return m_CurrentScores; }
    void DeadDropItem(Character& dead, Vector3 position, int goldPieces, bool mayDropItem);
    void DropGold(int amount, Vector3 position, Vector3 direction);
    void DropPowerBoosterItem(Vector3 position, int kind); // 1 power booster, 2 super booster
    void DropPartItem(Vector3 position);
    int GetStrongerPart(std::vector<int> ids, PartType type);
    void ForceDrop(Vector3 position);
    void ForceDrop(Vector3 position, ItemType type);
    void ForceDropBossMode(Vector3 position);
    void DropBossModeReward(Vector3 position, ItemType type);
    bool IsGoodToDropFromMediumEnemy() { return m_ChanceDropFromMediumTable.GetRandomItem(); }
    void UpdateMediumDropChance(int boosterLevel);
    void SetDropMainWeaponCooldown(float seconds) { m_DropMainWeaponCooldown = seconds; }
    void SetDropSubShipCooldown(float seconds) { m_DropSubShipCooldown = seconds; }
    void SetDropCorePowerCooldown(float seconds) { m_DropCorePowerCooldown = seconds; }
    // Extra hit points in percent, by difficulty.
    double GetEnemyHPConfig(EnemyType type, GameMode mode) const;
    double GetEnemyHPConfig(EnemyType type) const { return GetEnemyHPConfig(type, GetCurrentGameMode()); }
    // The explosion of something that dies, by its size; or a named effect, which is returned.
    void PutEffect(Vector3 position, int size);
    Object* PutEffect(std::string_view effectName, Vector3 position);
    void ShakeCamera(float force);
    bool CheckInsideCamera(Vector3 position) const; // between its borders

    std::string GetGameTextByID(int id) const { return m_GameData.GetGameTextByID(id); }

    // --- For developers (Developer.cpp)

    void TestBox();
    void TestSpin();
    void Counting();

    // --- Remote values and offers (Offers.cpp)

    void OnUpdatePvPConfigs();
    const std::vector<PVPModeConfig>& GetPvPModeConfigs() const { return m_PvPModeConfigs; }
    // The factor on the amounts of store goods that are marked for it.
    double GetKIAPConfig() const;
    void SetKIAPConfig(double factor);
    bool IsReadyShowPackBeginGame() const;
    void OnEndShowPackBeginGame() { IsShowPackBeginGame = false; }
    void OnReadyShowPackEndGame() { IsShowPackEndGame = true; }
    void OnEndShowPackEndGame() { IsShowPackEndGame = false; }
    bool IsReadyShowPackEndGame() const { return IsShowPackEndGame; }
    void ShowSalePack(std::function<void()> callback);
    void ShowRewardVideoOffer(std::function<void()> callback);

    // --- Pictures and prices of the player's own parts (Icons.cpp)

    SpriteRef GetOwnPartSprite(int id, PartType type) const; // as the player has made it
    SpriteRef GetPieceSprite(int id, PartType type) const;
    SpriteRef GetPieceSprite(int id, Item item) const;
    int GetUpgradePrice(int id, int level, PartType type) const;
    int GetFreeSpin() const;

    // --- Friends that a network has told of (Friends.cpp).

    void OnGetFriendSuccess(const std::vector<FbUserInfo>& found);
    static void OnGetFriendFail(const std::string& message);
    std::vector<FbUserInfo> friends;

    // --- State that others read or write.

    bool IsLoss = false, IsWon = false;
    bool isPlayingBossEvent = false;
    float m_bossEventPoint = 0.f, m_bossEventPointPerTurn = 0.f;
    std::int64_t m_bossEventPointPerEvent = 0;
    // Whole numbers of at least 1: what the player's strength does to others' hit points and to damage in online play.
    float CombatKHP = 1.f, CombatKDMG = 1.f;
    std::shared_ptr<PvPNextMatch> pvpNextMatch;
    std::shared_ptr<BossInfor> m_bossInfor;

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override;

private:
    void OnBackKey(); // where no popup is open
    Routine OnChangingScene();
    void ShowLoadingScreen();
    Routine ReadyBackground();
    void OnSceneActivated();

    void ConsumePreBoosters();
    void ConsumeSuperBoosters();
    void FillDropTable(std::initializer_list<ChanceValue<ItemType>> chances);
    void InitObjectForCampaignMode();
    void InitObjectForEndlessMode();
    Routine OnWaitingStart();

    void OnCheckingWin();
    void ShowMatchButtons(bool show);
    void ShowResult(bool isWin);
    void GoHome(std::function<void()> arrived);
    Routine OnWaitingWin();
    Routine OnWaitingLose(float waitSeconds);
    Routine OnWaitingRevive();
    Routine OnWaitingOpponentComplete();

    void ReadDeveloperKeys();
    void OnCheating();
    void CheatWithShip(Key key); // with the developers' own finger on the player's ship

    GameData m_GameData;
    mutable std::map<PlayMode, std::unique_ptr<MatchRules>> m_Rules; // of the modes that were asked for
    Ref<Player> m_Player;
    Ref<CameraController> m_CameraController;

    std::string _SceneNext, m_DeviceID;
    std::function<void()> m_ChangeSceneCallback;

    struct Price
    {
        int lives = 0;
        std::vector<bool> preBoosters;
        std::array<int, 2> superBoosters{};
        bool isChangeOfShips = false;
    };
    Price m_Price; // that was paid for the running match

    // The running match.
    int m_TotalReviveThisGame = 0;
    bool IsPreLose = false, IsCheckingWin = false, isImmortal = false;
    double m_InStageTime = 0., m_CurrentScores = 0.;
    float m_CheckingTime = 0.f, m_MagnetPowerSpeed = 1.5f;
    std::vector<bool> m_CurrentUsingPreBooster;

    RoutineHandle m_Ending; // what leads from the last blow to the result

    // Drops. Seconds left until one of the kind may fall again.
    ChanceTable<ItemType> m_ChanceDropTable;
    ChanceTable<bool> m_ChanceDropFromMediumTable;
    float m_DropMainWeaponCooldown = 10.f, m_DropSubShipCooldown = 10.f, m_DropCorePowerCooldown = 10.f;
    float m_CooldownDropItemBossMode = 3.f;

    std::vector<PVPModeConfig> m_PvPModeConfigs;
    int m_RewardVideoValue = 0;
    bool IsShowPackBeginGame = true, IsShowPackEndGame = false;
};

inline GameManager& Game()
{
    return *GameManager::Instance;
}
