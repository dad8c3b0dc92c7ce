#include "Referee.h"

#include "Steps.h"
#include "config/PlayMode.h"
#include "engine/core/Log.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"

#include <fstream>
#include <numeric>
#include <unistd.h>

namespace {
constexpr double kPatience = 5.; // seconds, as all times here real ones
constexpr const char* kMenu = "MainMenu";

bool IsMatch(const std::string& scene)
{
    return scene.find("Level") != std::string::npos || scene.find("Endless") != std::string::npos ||
           scene.find("BossEvent") != std::string::npos;
}

long Megabytes()
{
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * sysconf(_SC_PAGESIZE) / (1 << 20);
}

std::string Change(const char* what, int from, int to)
{
    return std::string(what) + " went from " + std::to_string(from) + " to " + std::to_string(to);
}
} // namespace

void Referee::Look()
{
    if (!GameManager::Instance || !ProfileManager::Instance || !GUIManager::Instance)
        return;
    LookAtScene();
    LookAtPurse();
    LookAtTime();
    CountObjects();
}

Referee::Purse Referee::ReadPurse()
{
    const PlayerProfile& player = Profile();
    int boosters = 0;
    for (const std::vector<int>& kinds : {player.m_PreBoosters, player.GetTotalSuperPreBooster()})
        boosters += std::accumulate(kinds.begin(), kinds.end(), 0);
    int pieces = 0, skills = static_cast<int>(player.m_Cards.size());
    for (const auto* parts : {&player.m_MainShips, &player.m_SubShips, &player.m_CorePowers})
        for (const MachinePart& part : *parts)
            pieces += part.piece, skills += part.level + part.rank;
    for (const Skill& skill : player.m_Skills)
        skills += skill.level;
    return {player.GetGold(),
            player.GetGem(),
            player.GetCurrentLife(),
            boosters,
            player.GetTotalStar(),
            player.GetTotalStorageNormalBox() + player.GetTotalStorageEpicBox() +
                player.GetRemainingSpinTime(),
            pieces,
            skills,
            player.m_MainQuestLevel * 10 + player.m_MainQuestExperience,
            player.IsSelecting(),
            GameManager::Instance->IsPreLoseGame()};
}

// A match that is played again is in the same scene.
void Referee::LookAtScene()
{
    const bool isChanging = GameManager::Instance->IsChangingScene();
    if (isChanging || !std::exchange(m_IsChanging, isChanging)) {
        m_IsChanging = isChanging;
        m_Scene = GameManager::Instance->GetScenename();
        return;
    }
    m_ArrivedAt = GameTime::RealNow();
    m_IsCounted = false;
    const bool isBossEvent = ProfileManager::Instance->GetCurrentPlayMode() == PlayMode::PM_BOSS_EVENT;
    if (m_LivesPaid > (isBossEvent ? 3 : 1))
        throw StepFailed{"one match has cost " + std::to_string(m_LivesPaid) + " lives"};
    m_LivesPaid = 0;
}

void Referee::LookAtPurse()
{
    const Purse before = m_Before, now = m_Before = ReadPurse();
    if (!m_HasLooked || now != before)
        Log::Info("purse: gold " + std::to_string(now.gold) + ", gems " + std::to_string(now.gems) +
                  ", lives " + std::to_string(now.lives) + ", boosters " + std::to_string(now.boosters) +
                  ", stars " + std::to_string(now.stars));
    if (!std::exchange(m_HasLooked, true))
        return;
    if (now.gold < 0 || now.gems < 0 || now.lives < 0)
        throw StepFailed{"he has less than nothing"};
    if (now.stars < before.stars)
        throw StepFailed{Change("stars", before.stars, now.stars)};
    const bool gotSomething = now.gold > before.gold || now.gems > before.gems || now.stars > before.stars ||
                              now.boxes > before.boxes || now.pieces > before.pieces ||
                              now.skills > before.skills || now.missions > before.missions ||
                              now.boosters > before.boosters || now.lives > before.lives ||
                              (now.isSelecting && !before.isSelecting) || (before.isDown && !now.isDown);
    // A box may hold nothing but gold, and less than it has cost.
    const UICanvas* top = GUIManager::Instance->GetCurrentPopup();
    const bool isGambling = top && top->m_ID == UIID::BOX;
    if (now.gold < before.gold && !gotSomething && !isGambling)
        throw StepFailed{Change("gold", before.gold, now.gold) + ", and he got nothing for it"};
    if (now.gems < before.gems && !gotSomething)
        throw StepFailed{Change("gems", before.gems, now.gems) + ", and he got nothing for it"};
    if (now.boxes < before.boxes && !gotSomething)
        throw StepFailed{Change("boxes and tickets", before.boxes, now.boxes) +
                         ", and he got nothing for it"};
    if (now.boosters < before.boosters && !(IsMatch(m_Scene) && GameTime::RealNow() < m_ArrivedAt + 1.))
        throw StepFailed{Change("boosters", before.boosters, now.boosters) + " without a match"};
    if (now.lives < before.lives) {
        m_LivesPaid += before.lives - now.lives;
        m_LifePaidAt = GameTime::RealNow();
    }
    if (m_LivesPaid > 0 && !GameManager::Instance->IsChangingScene() &&
        GameTime::RealNow() > m_LifePaidAt + kPatience)
        throw StepFailed{"a life has gone, and no match came for it"};
}

void Referee::LookAtTime()
{
    const GameManager& game = *GameManager::Instance;
    const double now = GameTime::RealNow();
    const bool isElsewhere = game.IsChangingScene() || GUIManager::Instance->GetCurrentPopup();
    if (GameTime::Scale() == 1.f || IsMatch(m_Scene))
        m_OddTimeSince = now;
    if (!game.IsPauseGame() || isElsewhere)
        m_OddPauseSince = now;
    if (now > m_OddTimeSince + kPatience)
        throw StepFailed{"time is slow in " + m_Scene};
    if (now > m_OddPauseSince + kPatience)
        throw StepFailed{"the match is paused, and there is no pause menu"};
}

// The menu is the same whenever he comes back to it, but for what was left behind elsewhere.
void Referee::CountObjects()
{
    constexpr long kMore = 1000; // many screens stay until he leaves the menu
    if (m_IsCounted || m_IsChanging || GameTime::RealNow() < m_ArrivedAt + 0.1)
        return;
    m_IsCounted = true;
    m_Matches += IsMatch(m_Scene);
    if (m_Scene != kMenu || GUIManager::Instance->GetCurrentPopup())
        return;
    long objects = 0;
    World::Get().ForEach([&objects](Object&) { ++objects; });
    ++m_Visits;
    m_LastMegabytes = Megabytes();
    if (m_FirstMegabytes == 0)
        m_FirstMegabytes = m_LastMegabytes;
    if (m_Visits <= 2)
        m_Objects = std::max(m_Objects, objects);
    m_MostObjects = std::max(m_MostObjects, objects);
    if (objects > m_Objects + kMore)
        throw StepFailed{"the menu had " + std::to_string(m_Objects) + " objects and now " +
                         std::to_string(objects)};
}

std::string Referee::Tell() const
{
    const auto fromTo = [](long from, long to) { return std::to_string(from) + " to " + std::to_string(to); };
    return std::to_string(m_Matches) + " matches, " + std::to_string(m_Visits) + " times in the menu; " +
           fromTo(m_Objects, m_MostObjects) + " objects there, " + fromTo(m_FirstMegabytes, m_LastMegabytes) +
           " MB";
}
