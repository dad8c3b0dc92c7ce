// A long sound, read from its file piece by piece while it is heard, again and again. Louder, softer and its end come
// gently. Made and steered by the game's thread, read by the mixer's.
#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct _SDL_AudioStream;
struct OggVorbis_File;

class MusicStream
{
public:
    // None when the file can't be read.
    static std::shared_ptr<MusicStream> Open(const std::string& path);
    ~MusicStream();

    // Adds the next piece to samples in the mixer's format. False when it has ended, or the file is broken.
    bool MixInto(std::uint8_t* samples, int bytes);

    std::string name;
    std::atomic<float> volume = 1.f;
    std::atomic<bool> paused = false;
    std::atomic<bool> ends = false; // it fades out

private:
    MusicStream() = default;
    bool ReadOn();
    float VolumeAfter(int bytes);
    std::unique_ptr<OggVorbis_File> m_File;
    _SDL_AudioStream* m_Converter = nullptr;
    std::vector<std::uint8_t> m_Piece;
    float m_Heard = -1.f; // the volume that it has now; nobody has heard it yet
};
