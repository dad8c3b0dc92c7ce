#include "engine/audio/Audio.h"

#include "engine/audio/MixerFormat.h"
#include "engine/audio/MusicStream.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <filesystem>
#include <map>
#include <mutex>
#include <thread>

REGISTER_COMPONENT(AudioSource);

namespace {
constexpr int kSounds = 64; // at once; one more takes the place of the oldest

struct ChunkCloser
{
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};

struct Mixer
{
    bool open = false, asleep = false; // asleep: open, but without its device
    std::mutex soundLock;              // the reader brings sounds
    std::map<std::string, std::unique_ptr<Mix_Chunk, ChunkCloser>> sounds; // none for missing ones
    std::jthread reader;

    std::mutex lock; // the mixer's own thread reads what follows
    bool paused = false;
    std::vector<std::shared_ptr<MusicStream>> music;
} s_Mixer;

std::function<void(const SoundClip&, float volume)> s_Listener;

// SDL looks at the processor when it first makes a picture or a sound. Two threads that did so at once would leave the game
// without any sound for good, so it looks before there are any.
[[maybe_unused]] const std::size_t s_Looked = SDL_SIMDGetAlignment();

std::string PathOf(const SoundClip& clip)
{
    return Files::Asset("sounds/" + clip.name + ".ogg");
}

void MixMusic(void*, Uint8* samples, int bytes)
{
    SDL_memset(samples, 0, bytes);
    const std::lock_guard guard(s_Mixer.lock);
    if (!s_Mixer.paused)
        std::erase_if(s_Mixer.music, [&](const auto& stream) {
            return !stream->paused && !stream->MixInto(samples, bytes);
        });
}

// It is gone when it has faded out; one that stands still is gone at once.
void End(const std::shared_ptr<MusicStream>& stream)
{
    const std::lock_guard guard(s_Mixer.lock);
    stream->ends = true;
    if (stream->paused || s_Mixer.asleep)
        std::erase(s_Mixer.music, stream);
}

// Unpacked when first asked for; each takes some milliseconds.
Mix_Chunk* Sound(const SoundClip& clip)
{
    {
        const std::lock_guard guard(s_Mixer.soundLock);
        if (const auto found = s_Mixer.sounds.find(clip.name); found != s_Mixer.sounds.end())
            return found->second.get();
    }
    std::unique_ptr<Mix_Chunk, ChunkCloser> chunk(Mix_LoadWAV(PathOf(clip).c_str()));
    if (!chunk)
        Log::Error("can't play the sound " + PathOf(clip) + ": " + Mix_GetError());
    const std::lock_guard guard(s_Mixer.soundLock);
    // Somebody else may have brought it by now; then this one goes.
    return s_Mixer.sounds.try_emplace(clip.name, std::move(chunk)).first->second.get();
}

// The next of its takes: what sounds often would drone if it were always the same.
SoundClip NextTake(const SoundClip& clip)
{
    struct Takes
    {
        int count = 1, next = 0;
    };
    static std::map<std::string, Takes> s_Takes;
    const auto nameOf = [&](int take) { return clip.name + "." + std::to_string(take); };
    const auto [found, isNew] = s_Takes.try_emplace(clip.name);
    Takes& takes = found->second;
    while (isNew && Files::Exists(PathOf({nameOf(takes.count + 1)})))
        ++takes.count;
    const int take = takes.next++ % takes.count + 1;
    return take == 1 ? clip : SoundClip{nameOf(take)};
}

// All but the music, so that nobody waits in the midst of a fight.
void ReadAhead(const std::stop_token& stop)
{
    std::error_code error;
    for (const auto& file : std::filesystem::directory_iterator(Files::Asset("sounds"), error)) {
        const std::string name = file.path().stem();
        if (stop.stop_requested())
            return;
        if (file.path().extension() == ".ogg" && !name.starts_with("music_"))
            Sound({name});
    }
}

// The same music that another scene has just let go: it goes on, as if there were one scene.
std::shared_ptr<MusicStream> TakeUp(const SoundClip& clip)
{
    const std::lock_guard guard(s_Mixer.lock);
    for (const auto& stream : s_Mixer.music)
        if (stream->ends && stream->name == clip.name) {
            stream->ends = false;
            return stream;
        }
    return nullptr;
}

bool OpenDevice()
{
    constexpr int kSamplesAhead = 512; // 12 ms
    constexpr int kMayDiffer = 0;      // nothing: sounds are unpacked once, and play on another device later
    const int problem =
        Mix_OpenAudioDevice(kMixerRate, kMixerFormat, kMixerChannels, kSamplesAhead, nullptr, kMayDiffer);
    if (problem) {
        Log::Info(std::string("the game is silent: ") + Mix_GetError());
        if (SDL_WasInit(SDL_INIT_AUDIO))
            SDL_QuitSubSystem(SDL_INIT_AUDIO); // the sound server may be back the next time
        return false;
    }
    Mix_AllocateChannels(kSounds);
    Mix_HookMusic(MixMusic, nullptr);
    Mix_Init(MIX_INIT_OGG); // else the first sound does it, and the game crashes when two threads have one
    s_Mixer.reader = std::jthread(ReadAhead);
    return true;
}
} // namespace

namespace Audio {

bool Open()
{
    return s_Mixer.open = OpenDevice();
}

void Sleep()
{
    if (!s_Mixer.open || std::exchange(s_Mixer.asleep, true))
        return;
    s_Mixer.reader = {};
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO); // there may be another device when it wakes
}

void Close()
{
    Sleep();
    s_Mixer.open = s_Mixer.asleep = s_Mixer.paused = false;
    s_Mixer.music.clear();
    s_Mixer.sounds.clear();
}

void Pause(bool paused)
{
    if (!s_Mixer.open)
        return;
    if (s_Mixer.asleep && !paused)
        s_Mixer.asleep = !OpenDevice();
    if (!s_Mixer.asleep)
        paused ? Mix_Pause(-1) : Mix_Resume(-1);
    const std::lock_guard guard(s_Mixer.lock);
    s_Mixer.paused = paused;
}

void Listen(std::function<void(const SoundClip&, float volume)> listener)
{
    s_Listener = std::move(listener);
}

} // namespace Audio

void PlaySound(const SoundClip& clip, float volume)
{
    if (s_Listener)
        s_Listener(clip, volume);
    if (!s_Mixer.open || s_Mixer.asleep || clip.name.empty())
        return;
    Mix_Chunk* sound = Sound(NextTake(clip));
    if (!sound)
        return;
    int channel = Mix_GroupAvailable(-1);
    if (channel < 0)
        channel = Mix_GroupOldest(-1);
    Mix_HaltChannel(channel);
    Mix_Volume(channel, static_cast<int>(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME));
    Mix_PlayChannel(channel, sound, 0);
}

void AudioSource::Play()
{
    Stop();
    m_Playing = true;
    if (!s_Mixer.open || m_Clip.name.empty())
        return;
    m_Stream = TakeUp(m_Clip);
    if (m_Stream) {
        m_Stream->volume = m_Volume;
        return;
    }
    m_Stream = MusicStream::Open(PathOf(m_Clip));
    if (!m_Stream) {
        Log::Error("can't play the music " + PathOf(m_Clip));
        return;
    }
    m_Stream->name = m_Clip.name;
    m_Stream->volume = m_Volume;
    const std::lock_guard guard(s_Mixer.lock);
    s_Mixer.music.push_back(m_Stream);
}

void AudioSource::Pause()
{
    m_Paused |= m_Playing;
    m_Playing = false;
    if (m_Stream)
        m_Stream->paused = true;
}

void AudioSource::Resume()
{
    m_Playing |= std::exchange(m_Paused, false);
    if (m_Stream)
        m_Stream->paused = false;
}

void AudioSource::Stop()
{
    m_Playing = m_Paused = false;
    if (m_Stream)
        End(std::exchange(m_Stream, nullptr));
}

void AudioSource::SetVolume(float volume)
{
    m_Volume = std::clamp(volume, 0.f, 1.f);
    if (m_Stream)
        m_Stream->volume = m_Volume;
}

void AudioSource::Describe(Fields& fields)
{
    fields("Clip", m_Clip)("Volume", m_Volume);
}

bool FieldTraits<SoundClip>::Read(const DataNode& node, SoundClip& value, FieldReader&)
{
    value.name = node.AsText();
    return node.IsText() && (value.name.empty() || Files::Exists(PathOf(value)));
}
