#pragma once

#include <QFile>
#include <atomic>
#include <span>
#include <vorbis/vorbisfile.h>

/**
 * One playing of a file in Ogg Vorbis, mono or stereo.
 *
 * The game's thread only says how it is to sound. What takes time, to open and to decode it, is done by the mixer's.
 */
class OggSound {
public:
    static constexpr int rate = 44100; ///< of every file, in samples a second
    struct Sample {
        float left = 0, right = 0;
    };
    enum Rounds { Once, Endless };

    OggSound(const QString& file, Rounds rounds, double volume);
    ~OggSound();

    const QString file;
    const Rounds rounds;
    std::atomic<double> volume; ///< at 0 it waits
    std::atomic<bool> ended = false; ///< by itself, or because nobody wants to hear more of it
    bool isHeard() const { return !ended && volume > 0; }

    // For the mixer's thread
    void addTo(std::span<Sample> samples);
    bool isOver() const { return ended && m_volume == 0; }

private:
    Q_DISABLE_COPY_MOVE(OggSound)
    bool open();

    QFile m_file;
    OggVorbis_File m_vorbis {};
    double m_volume = 0; // glides to the one that is wanted: a leap would click
};
