#include "sound_player.h"

#include <QBuffer>
#include <QResource>
#include <QWaveDecoder>

/** What a sink asks for piece by piece; endless samples begin anew after the last. */
class Samples : public QIODevice {
public:
    Samples(const QByteArray& samples, bool endless, QObject* parent)
        : QIODevice(parent)
        , m_samples(samples)
        , m_endless(endless)
    {
        open(ReadOnly | Unbuffered);
    }

private:
    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return m_samples.size() - (m_endless ? 0 : m_next); }
    qint64 readData(char* data, qint64 size) override
    {
        for (qint64 i = 0; i < size; ++i) {
            if (m_next == m_samples.size()) {
                if (!m_endless) return i;
                m_next = 0;
            }
            data[i] = m_samples[m_next++];
        }
        return size;
    }
    qint64 writeData(const char*, qint64) override { return -1; }

    const QByteArray m_samples;
    const bool m_endless;
    qsizetype m_next = 0;
};

SoundPlayer::SoundPlayer(Rounds rounds, QObject* parent)
    : QObject(parent)
    , m_rounds(rounds)
{
}

SoundPlayer::~SoundPlayer()
{
    stop();
}

void SoundPlayer::play(const QString& file)
{
    stop();
    QBuffer source;
    source.setData(QResource(file).uncompressedData());
    source.open(QIODevice::ReadOnly);
    QWaveDecoder wave(&source);
    wave.open(QIODevice::ReadOnly);
    const QAudioFormat format = wave.audioFormat();
    if (!format.isValid()) return;
    m_playing = file;
    m_sink = new QAudioSink(format); // only `stop` takes it away: a parent would do so a second time
    adjustSink();
    QByteArray samples = source.readAll();
    // A sink is idle when it has read all, and the last of that is still to be heard: let it be silence
    if (m_rounds == Once) samples.append(format.bytesForDuration(500'000), '\0');
    auto* device = new Samples(samples, m_rounds == Endless, m_sink);
    connect(m_sink, &QAudioSink::stateChanged, this, [this, device](QAudio::State state) {
        if (state == QAudio::IdleState && device->atEnd()) stop();
    });
    m_sink->start(device);
}

void SoundPlayer::stop()
{
    m_playing.clear();
    m_paused = false;
    if (!m_sink) return;
    m_sink->disconnect(this);
    m_sink->stop(); // Qt aborts when one ends that still runs
    m_sink->deleteLater(); // it handles events meanwhile, which whoever stops the sound doesn't expect
    m_sink = nullptr;
}

void SoundPlayer::pause()
{
    if (!m_sink) return;
    m_paused = true;
    m_sink->suspend();
}

void SoundPlayer::resume()
{
    if (!m_sink) return;
    m_paused = false;
    m_sink->resume();
}

void SoundPlayer::setVolume(double volume)
{
    m_volume = volume;
    adjustSink();
}

void SoundPlayer::setMuted(bool muted)
{
    m_muted = muted;
    adjustSink();
}

void SoundPlayer::adjustSink()
{
    if (m_sink) m_sink->setVolume(m_muted ? 0 : m_volume);
}
