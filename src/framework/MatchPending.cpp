// Still to come: how a match begins, is judged and ends, and what falls in it. Until then these do nothing.
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "framework/SpriteManager.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

PlayMode GameManager::GetCurrentPlayMode() const
{
    return ProfileManager::Instance->GetCurrentPlayMode();
}

void GameManager::CalculateCombatK(int /*hpDivisor*/, int /*damageDivisor*/) {}
void GameManager::OnCheckingWin() {}
void GameManager::Win() {}
void GameManager::CheatWithShip(Key /*key*/) {}

GameMode GameManager::GetCurrentGameMode() const
{
    return ProfileManager::Instance->GetMyProfile().GetCurrentGameMode();
}

bool GameManager::IsUsingPreBooster(PreBoosterType type) const
{
    const auto index = static_cast<std::size_t>(type);
    return index < m_CurrentUsingPreBooster.size() && m_CurrentUsingPreBooster[index];
}

// Only the ship so far.
void GameManager::StartGame()
{
    const std::vector<int> parts = ProfileManager::Instance->GetUsingPart();
    m_Player->Init(parts[0], parts[1], parts[2], ProfileManager::Instance->GetMyProfile().GetTrialType());
}

void GameManager::Judge()
{
    m_Player->Explode();
}

void GameManager::WaitForWinner()
{
    m_Player->Explode();
}

void GameManager::UpdateMediumDropChance(int /*boosterLevel*/) {}
double GameManager::GetEnemyHPConfig(EnemyType /*type*/, GameMode /*mode*/) const
{
    return 0.;
}
void GameManager::AddScoresByHP(int /*maximumHP*/) {}
void GameManager::DeadDropItem(Character& /*dead*/, Vector3 /*position*/, int /*goldPieces*/,
                               bool /*mayDropItem*/)
{
}
void GameManager::DropPowerBoosterItem(Vector3 /*position*/, int /*kind*/) {}
void GameManager::DropPartItem(Vector3 /*position*/) {}
void GameManager::StartWin() {}
void GameManager::ForceDrop(Vector3 /*position*/) {}
void GameManager::ForceDropBossMode(Vector3 /*position*/) {}

void GameManager::PutEffect(Vector3 position, int size)
{
    PutEffect(size > 1 ? "Explosion_8" : "Explosion_1", position);
}

Object* GameManager::PutEffect(std::string_view effectName, Vector3 position)
{
    Object* effect = SpriteManager::SpawnPool(effectName);
    if (effect)
        effect->SetPosition(position);
    return effect;
}

// Nobody can finish a match yet, but he can leave it.
void GameManager::OnHome()
{
    ChangeScene("MainMenu", [] {
        GUIManager::Instance->ShowUIPanel(UIID::MAIN_MENU);
        GUIManager::Instance->ShowUIPanel(UIID::MAIN_QUEST);
        EventManager::TriggerEvent("UpdateMainQuestContent");
    });
}
