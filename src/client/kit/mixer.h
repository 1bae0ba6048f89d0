#pragma once

#include <condition_variable>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

class SoundPlayer;
class Stream;

/**
 * Adds up what all players play, for the one stream that the game has open to the device's sound.
 *
 * Whatever brings sound to the loudspeaker may answer late or never, so only a thread of the mixer's own asks it. That
 * opens the stream when a sound begins, opens it anew when it broke, and lets it rest while nothing is heard.
 */
class Mixer {
public:
    static constexpr int rate = 44100; ///< of all sounds and of the stream, in samples a second; there is one channel

    static std::shared_ptr<Mixer> start(); ///< its thread keeps it, until `end`
    void end();

    /** Have this while you change a player: the mixer reads them, each time for a fraction of a millisecond. */
    std::unique_lock<std::mutex> hold() { return std::unique_lock(m_lock); }
    void add(SoundPlayer& player);
    void remove(SoundPlayer& player);
    void wake() { m_news.notify_all(); } ///< a player has begun

    void mix(std::span<float> samples);

private:
    void run();
    bool waitForSound();
    void waitForSilence(const Stream& stream);
    bool isHeard() const;

    std::mutex m_lock;
    std::condition_variable m_news;
    std::vector<SoundPlayer*> m_players;
    bool m_ends = false;
    bool m_ended = false;
};
