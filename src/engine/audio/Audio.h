// Sounds by name: assets/sounds/NAME.ogg. A missing one is silence and one line on the log; so is a machine
// without a sound device.
#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

#include <functional>
#include <memory>
#include <string>

struct SoundClip
{
    std::string name; // empty: silence
};

// A short sound, as often and as many at once as asked; it rings out whatever happens to the caller. When there are other
// takes of it, NAME.2.ogg and so on, they take turns.
void PlaySound(const SoundClip& clip, float volume = 1.f);

// Music: it begins anew when it has ended, and fades out with its object. Several may sound at once.
class AudioSource : public Component
{
public:
    void Play(); // from its beginning; or on, when the same music is just fading out
    void Pause();
    void Resume(); // nothing to do for a stopped one
    void Stop();
    bool IsPlaying() const { return m_Playing; }
    void SetVolume(float volume); // 0 to 1; at 0 it goes on unheard
    float Volume() const { return m_Volume; }

    void OnDisable() override { Stop(); }
    void Describe(Fields& fields) override; // "Clip", "Volume"

    SoundClip m_Clip; // heard from the next Play on

private:
    float m_Volume = 1.f;
    bool m_Playing = false, m_Paused = false;
    std::shared_ptr<class MusicStream> m_Stream; // while played or paused
};

// For the host.
namespace Audio {

// False, and a line on the log, when there is no sound device.
bool Open();
void Close();
// Everything stands still while the application is in the background.
void Pause(bool paused);
// Lets go of the device until Pause(false). An open one stays awake for silence too, and the battery pays.
void Sleep();
// Who wants to know what is asked to sound, device or not; one at a time. For tools that listen to a game without ears.
void Listen(std::function<void(const SoundClip&, float volume)> listener);

} // namespace Audio

// In data files a clip is its name. An unknown name is a slip; "" is silence.
template <>
struct FieldTraits<SoundClip> : PlainFieldTraits<SoundClip>
{
    static std::string Expects() { return "the name of a sound below assets/sounds"; }
    static bool Read(const DataNode& node, SoundClip& value, FieldReader& reader);
};
