#include "ogg_sound.h"

static const ov_callbacks readingFile {
    [](void* to, size_t size, size_t count, void* file) {
        return size_t(static_cast<QFile*>(file)->read(static_cast<char*>(to), size * count)) / size;
    },
    [](void* file, ogg_int64_t offset, int from) {
        auto& it = *static_cast<QFile*>(file);
        return it.seek(offset + (from == SEEK_CUR ? it.pos() : from == SEEK_END ? it.size() : 0)) ? 0 : -1;
    },
    nullptr,
    [](void* file) { return long(static_cast<QFile*>(file)->pos()); },
};

OggSound::OggSound(const QString& file)
    : m_file(file)
    , m_valid(m_file.open(QIODevice::ReadOnly) && ov_open_callbacks(&m_file, &m_vorbis, nullptr, 0, readingFile) == 0
          && ov_pcm_total(&m_vorbis, -1) > 0)
{
}

OggSound::~OggSound()
{
    ov_clear(&m_vorbis);
}

std::span<const float> OggSound::read(int most)
{
    float** channels = nullptr;
    const long count = ov_read_float(&m_vorbis, &channels, most, nullptr);
    if (count > 0) return { channels[0], size_t(count) };
    ov_pcm_seek(&m_vorbis, 0);
    return {};
}
