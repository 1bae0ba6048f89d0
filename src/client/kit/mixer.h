#pragma once

#include "ogg_sound.h"

#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

/**
 * Adds up all sounds for the one stream that the game has open to the sound server.
 *
 * The server may answer late or never, so the mixer talks to it in a thread of its own, which waits for no answer either.
 * That opens the stream with the first sound, lets it rest when nothing was heard for a while, and opens it anew when it
 * broke.
 */
class Mixer {
public:
    ~Mixer();
    void start(); ///< without it nothing is played, but `mix` can be called

    void add(std::shared_ptr<OggSound> sound);
    void wake(); ///< a sound that waited is wanted again
    bool mix(std::span<OggSound::Sample> samples); ///< whether there is more to hear

private:
    void run();
    bool play();
    bool waitForSound();
    void dropShortSounds();

    std::thread m_thread;
    std::mutex m_lock; // held for moments only, as the game's thread may wait for it
    std::condition_variable m_news;
    std::vector<std::shared_ptr<OggSound>> m_sounds;
    std::atomic<bool> m_ends = false;
};
