#include "engine/audio/MusicStream.h"

#include "engine/audio/MixerFormat.h"

#include <SDL.h>
#include <algorithm>
#include <vorbis/vorbisfile.h>

std::shared_ptr<MusicStream> MusicStream::Open(const std::string& path)
{
    const std::shared_ptr<MusicStream> stream(new MusicStream);
    auto file = std::make_unique<OggVorbis_File>();
    if (ov_fopen(path.c_str(), file.get()) != 0)
        return nullptr;
    stream->m_File = std::move(file);
    const vorbis_info* info = ov_info(stream->m_File.get(), -1);
    stream->m_Converter = SDL_NewAudioStream(AUDIO_S16SYS, static_cast<Uint8>(info->channels), info->rate,
                                             kMixerFormat, kMixerChannels, kMixerRate);
    return stream->m_Converter ? stream : nullptr;
}

MusicStream::~MusicStream()
{
    if (m_Converter)
        SDL_FreeAudioStream(m_Converter);
    if (m_File)
        ov_clear(m_File.get());
}

bool MusicStream::MixInto(std::uint8_t* samples, int bytes)
{
    while (SDL_AudioStreamAvailable(m_Converter) < bytes)
        if (!ReadOn())
            return false;
    m_Piece.resize(bytes);
    SDL_AudioStreamGet(m_Converter, m_Piece.data(), bytes);
    SDL_MixAudioFormat(samples, m_Piece.data(), kMixerFormat, bytes,
                       static_cast<int>(VolumeAfter(bytes) * SDL_MIX_MAXVOLUME));
    return !ends || m_Heard > 0.f;
}

float MusicStream::VolumeAfter(int bytes)
{
    constexpr float kFadeSeconds = 0.6f; // from full to nothing
    constexpr float kBytesASecond = kMixerRate * kMixerChannels * SDL_AUDIO_BITSIZE(kMixerFormat) / 8.f;
    const float wanted = ends ? 0.f : volume.load(), step = bytes / (kBytesASecond * kFadeSeconds);
    m_Heard = m_Heard < 0.f ? wanted : std::clamp(wanted, m_Heard - step, m_Heard + step);
    return m_Heard;
}

bool MusicStream::ReadOn()
{
    char piece[4096];
    int part = 0;
    constexpr int kSampleBytes = 2, kSigned = 1;
    long count = ov_read(m_File.get(), piece, sizeof piece, SDL_BYTEORDER == SDL_BIG_ENDIAN, kSampleBytes,
                         kSigned, &part);
    if (count == OV_HOLE)
        return true; // a damaged spot is skipped
    if (count == 0 && ov_pcm_seek(m_File.get(), 0) == 0)
        count = ov_read(m_File.get(), piece, sizeof piece, SDL_BYTEORDER == SDL_BIG_ENDIAN, kSampleBytes,
                        kSigned, &part);
    return count > 0 && SDL_AudioStreamPut(m_Converter, piece, static_cast<int>(count)) == 0;
}
