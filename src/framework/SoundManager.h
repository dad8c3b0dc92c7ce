// What the game sounds like: the music of the menus and of the match, and all short sounds, each only as far as the
// player wants to hear it. Every scene has one; which sound stands for what is written in
// assets/templates/sound/SoundManager.json.
#pragma once

#include "engine/audio/Audio.h"

class SoundManager : public Component
{
public:
    static inline Ref<SoundManager> Instance; // the newest scene's

    bool IsSoundOn() const;
    bool IsMusicOn() const;

    // --- Music. Unwanted music plays on unheard.

    void PlayMenuBG() { Play(m_MenuBG); }
    void PauseMenuBG() { Pause(m_MenuBG); }
    void StopMenuBG() { Stop(m_MenuBG); }
    void PlayIngameBG();
    void PauseIngameBG();
    void StopIngameBG();
    void StopAllBackgroundSound();
    void SetMusicSoft(bool isSoft); // in the background for a while
    // Bosses have music of their own, as long as one of them is there; the flight's goes on unheard.
    void AccompanyBoss(Object& boss);

    // --- Short sounds. They are as loud everywhere, so the place is only good manners.

    void PlayShootingSound(int shipID); // from 1, as explosions' sizes are; others are silent
    void PlayExplosionFx(int size, Vector3 position = {});
    void PlaySelectMapEffect(Vector3 position = {});
    void PlayButtonClick(Vector3 position = {});
    void PlayGetItemFx(Vector3 position = {});
    void PlayGetGoldFx(Vector3 position = {});
    void PlayGetPowerUpFx(Vector3 position = {});
    void PlayGetTopRankingUpFx();
    // Beams are silent: they would drown everything else.
    void PlayLaser(Vector3 /*position*/) {}
    // Any sound of assets/sounds by name: PlayFx({"siren"}). Nothing happens in a scene without a sound manager.
    static void PlayFx(const SoundClip& clip, float volume = 1.f);
    // On armour, and on the player's ship. A fight has many a second, a beam alone fifteen: some are enough.
    static void PlayHit();
    static void PlayHurt();

    SoundClip GetShootingSoundByFighterID(int shipID) const;
    SoundClip GetExplosionFx(int size) const;

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    static void PlayFx(const SoundClip& clip, float volume, double leastPause);
    void Play(AudioSource* music);
    void Pause(AudioSource* music);
    static void Stop(AudioSource* music);
    void OnMusicChange();
    void EndBossMusic();
    float MusicVolume() const { return IsMusicOn() ? m_MaxBGVolume * (m_IsSoft ? 0.4f : 1.f) : 0.f; }

    std::vector<SoundClip> m_ShootingFxes, m_ExplosionFxes;
    SoundClip m_SelectMapFx, m_ButtonClick, m_GetItemFx, m_GetGoldFx, m_GetPowerUpFx, m_GetTopRankingUpFx;
    Ref<AudioSource> m_IngameBG, m_MenuBG, m_BossBG;
    std::vector<Ref<Object>> m_Bosses; // whom m_BossBG accompanies
    float m_MaxBGVolume = 0.5f;
    bool m_IsSoft = false;
    bool IsLockSound = false; // no short sounds, and no pausing
};
