// What the sound device is fed with; it converts if it must.
#pragma once

#include <SDL_audio.h>

constexpr SDL_AudioFormat kMixerFormat = AUDIO_S16SYS;
constexpr int kMixerChannels = 2, kMixerRate = 44'100;
