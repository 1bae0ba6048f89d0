#include "ogg_sound.h"

static const ov_callbacks readingFile {
    [](void* to, size_t size, size_t count, void* file) {
        return size_t(static_cast<QFile*>(file)->read(static_cast<char*>(to), qint64(size * count))) / size;
    },
    [](void* file, ogg_int64_t offset, int from) {
        auto& it = *static_cast<QFile*>(file);
        return it.seek(offset + (from == SEEK_CUR ? it.pos() : from == SEEK_END ? it.size() : 0)) ? 0 : -1;
    },
    nullptr,
    [](void* file) { return long(static_cast<QFile*>(file)->pos()); },
};

OggSound::OggSound(const QString& file, Rounds rounds, double volume)
    : file(file)
    , rounds(rounds)
    , volume(volume)
    , m_file(file)
{
}

OggSound::~OggSound()
{
    ov_clear(&m_vorbis);
}

bool OggSound::open()
{
    if (m_file.open(QIODevice::ReadOnly) && ov_open_callbacks(&m_file, &m_vorbis, nullptr, 0, readingFile) == 0
        && ov_pcm_total(&m_vorbis, -1) > 0 && m_vorbis.vi->rate == rate && m_vorbis.vi->channels <= 2)
        return true;
    qWarning("%s isn't Ogg Vorbis in mono or stereo with %d samples a second", qPrintable(file), rate);
    return false;
}

void OggSound::addTo(std::span<Sample> samples)
{
    double wanted = ended ? 0 : volume.load();
    if (wanted > 0 && !m_file.isOpen()) {
        if (!open()) {
            ended = true;
            return;
        }
        m_volume = wanted;
    }
    const double step = (wanted - m_volume) / double(samples.size());
    while (!samples.empty() && (m_volume > 0 || wanted > 0)) {
        float** channels = nullptr;
        const long count = ov_read_float(&m_vorbis, &channels, int(samples.size()), nullptr);
        if (count <= 0) {
            if (rounds == Endless && ov_pcm_seek(&m_vorbis, 0) == 0) continue;
            ended = true;
            wanted = 0;
            break;
        }
        const float *left = channels[0], *right = channels[m_vorbis.vi->channels - 1];
        for (long i = 0; i < count; ++i) {
            m_volume += step;
            samples[i].left += float(m_volume) * left[i];
            samples[i].right += float(m_volume) * right[i];
        }
        samples = samples.subspan(count);
    }
    m_volume = wanted;
}
