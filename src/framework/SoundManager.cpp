#include "framework/SoundManager.h"

#include "engine/scene/GameTime.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"

#include <map>

REGISTER_COMPONENT(SoundManager);

namespace {
constexpr float kShotVolume = 0.5f; // they never end
// Seconds. A sound that comes again sooner would only be louder.
constexpr double kLeastPause = 0.06, kHitPause = 0.2;
std::map<std::string, double> s_LastTimes;

SoundClip Numbered(const std::vector<SoundClip>& clips, int number)
{
    return number >= 1 && number <= static_cast<int>(clips.size()) ? clips[number - 1] : SoundClip{};
}
} // namespace

void SoundManager::OnCreate()
{
    Instance = this;
    EventManager::StartListening("MusicChange", this, &SoundManager::OnMusicChange);
}

void SoundManager::Describe(Fields& fields)
{
    fields("Shots", m_ShootingFxes)("Explosions", m_ExplosionFxes)("SelectMap", m_SelectMapFx);
    fields("ButtonClick", m_ButtonClick)("Item", m_GetItemFx)("Gold", m_GetGoldFx)("PowerUp", m_GetPowerUpFx);
    fields("RankingUp", m_GetTopRankingUpFx)("IngameMusic", m_IngameBG)("MenuMusic", m_MenuBG)("BossMusic",
                                                                                               m_BossBG);
    fields("MusicVolume", m_MaxBGVolume)("Locked", IsLockSound);
}

bool SoundManager::IsSoundOn() const
{
    return GameBasics::Instance->GetSoundState() == 1;
}

bool SoundManager::IsMusicOn() const
{
    return GameBasics::Instance->GetMusicState() == 1;
}

// --- Music.

void SoundManager::Play(AudioSource* music)
{
    if (!music)
        return;
    music->SetVolume(MusicVolume());
    music->Play();
}

void SoundManager::Pause(AudioSource* music)
{
    if (music && IsMusicOn() && !IsLockSound)
        music->Pause();
}

void SoundManager::Stop(AudioSource* music)
{
    if (music)
        music->Stop();
}

void SoundManager::PlayIngameBG()
{
    EndBossMusic();
    Play(m_IngameBG);
}

void SoundManager::PauseIngameBG()
{
    Pause(m_IngameBG);
    Pause(m_BossBG);
}

void SoundManager::StopIngameBG()
{
    EndBossMusic();
    Stop(m_IngameBG);
}

void SoundManager::AccompanyBoss(Object& boss)
{
    // The boss event's flight has this music from the start.
    if (!m_BossBG || !m_IngameBG || m_BossBG->m_Clip.name == m_IngameBG->m_Clip.name)
        return;
    m_Bosses.emplace_back(&boss);
    if (m_Bosses.size() > 1)
        return;
    Play(m_BossBG);
    OnMusicChange();
}

void SoundManager::OnFrame()
{
    if (m_Bosses.empty())
        return;
    std::erase_if(m_Bosses, [](const Ref<Object>& boss) { return !boss || !boss->IsActiveInScene(); });
    if (m_Bosses.empty())
        EndBossMusic();
}

void SoundManager::EndBossMusic()
{
    m_Bosses.clear();
    Stop(m_BossBG);
    OnMusicChange();
}

void SoundManager::StopAllBackgroundSound()
{
    StopIngameBG();
    StopMenuBG();
}

void SoundManager::SetMusicSoft(bool isSoft)
{
    m_IsSoft = isSoft;
    OnMusicChange();
}

void SoundManager::OnMusicChange()
{
    for (AudioSource* music : {m_IngameBG.Get(), m_MenuBG.Get(), m_BossBG.Get()})
        if (music)
            music->SetVolume(music == m_IngameBG.Get() && !m_Bosses.empty() ? 0.f : MusicVolume());
}

// --- Short sounds.

void SoundManager::PlayFx(const SoundClip& clip, float volume)
{
    PlayFx(clip, volume, kLeastPause);
}

void SoundManager::PlayHit()
{
    PlayFx({"enemy_hit"}, 1.f, kHitPause);
}

void SoundManager::PlayHurt()
{
    PlayFx({"hurt"}, 1.f, kHitPause);
}

void SoundManager::PlayFx(const SoundClip& clip, float volume, double leastPause)
{
    if (!Instance || !Instance->IsSoundOn() || Instance->IsLockSound)
        return;
    double& last = s_LastTimes.try_emplace(clip.name, -1.).first->second;
    if (const double now = GameTime::RealNow(); now < last || now >= last + leastPause) {
        last = now;
        PlaySound(clip, volume);
    }
}

SoundClip SoundManager::GetShootingSoundByFighterID(int shipID) const
{
    return Numbered(m_ShootingFxes, shipID);
}

SoundClip SoundManager::GetExplosionFx(int size) const
{
    return Numbered(m_ExplosionFxes, size);
}

void SoundManager::PlayShootingSound(int shipID)
{
    PlayFx(GetShootingSoundByFighterID(shipID), kShotVolume);
}

void SoundManager::PlayExplosionFx(int size, Vector3 /*position*/)
{
    PlayFx(GetExplosionFx(size));
}

void SoundManager::PlaySelectMapEffect(Vector3 /*position*/)
{
    PlayFx(m_SelectMapFx);
}

void SoundManager::PlayButtonClick(Vector3 /*position*/)
{
    PlayFx(m_ButtonClick);
}

void SoundManager::PlayGetItemFx(Vector3 /*position*/)
{
    PlayFx(m_GetItemFx);
}

void SoundManager::PlayGetGoldFx(Vector3 /*position*/)
{
    PlayFx(m_GetGoldFx);
}

void SoundManager::PlayGetPowerUpFx(Vector3 /*position*/)
{
    PlayFx(m_GetPowerUpFx);
}

void SoundManager::PlayGetTopRankingUpFx()
{
    PlayFx(m_GetTopRankingUpFx);
}
