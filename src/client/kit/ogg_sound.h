#pragma once

#include <QFile>
#include <span>
#include <vorbis/vorbisfile.h>

/** A sound in Ogg Vorbis, decoded as it is played. */
class OggSound {
public:
    explicit OggSound(const QString& file);
    ~OggSound();

    bool isValid() const { return m_valid; }
    /** At most so many of the next samples. There are none at the end, and then it begins anew. */
    std::span<const float> read(int most);

private:
    Q_DISABLE_COPY_MOVE(OggSound)
    QFile m_file;
    OggVorbis_File m_vorbis {};
    const bool m_valid;
};
