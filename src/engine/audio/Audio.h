// Sounds by name: assets/sounds/NAME.ogg. A missing one is silence and one line on the log.
#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <string_view>

// A short sound, as often and as many at once as asked; it rings out whatever happens to the caller.
void PlaySound(std::string_view name, float volume = 1.f);

// A long sound with controls, such as the music of a scene. It ends with its object.
class AudioSource : public Component
{
public:
    void Play(); // from its beginning
    void Pause();
    void Resume();
    void Stop();
    bool IsPlaying() const { return m_Playing; }
    void SetVolume(float volume); // at 0 it goes on unheard
    float Volume() const { return m_Volume; }
    void SetClip(std::string name);
    const std::string& Clip() const { return m_Clip; }

    void OnDisable() override { Stop(); }
    void Describe(Fields& fields) override;

private:
    std::string m_Clip;
    float m_Volume = 1.f;
    bool m_Loop = true, m_Playing = false;
};
