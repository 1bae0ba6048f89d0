#include "loop_player.h"

#include <QBuffer>
#include <QResource>
#include <QWaveDecoder>
#include <span>

/** The samples of a sound file, which begin anew after the last. */
class EndlessSamples : public QIODevice {
public:
    EndlessSamples(const QByteArray& file, qsizetype begin, QObject* parent)
        : QIODevice(parent)
        , m_file(file)
        , m_begin(begin)
    {
        open(ReadOnly | Unbuffered);
    }

private:
    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return m_file.size(); }
    qint64 readData(char* data, qint64 size) override
    {
        for (char& byte : std::span(data, size)) {
            byte = m_file[m_next++];
            if (m_next == m_file.size()) m_next = m_begin;
        }
        return size;
    }
    qint64 writeData(const char*, qint64) override { return -1; }

    const QByteArray m_file;
    const qsizetype m_begin;
    qsizetype m_next = m_begin;
};

LoopPlayer::~LoopPlayer()
{
    stop();
}

void LoopPlayer::play(const QString& file)
{
    stop();
    QBuffer source;
    source.setData(QResource(file).uncompressedData()); // music is stored as it is: nothing is copied
    source.open(QIODevice::ReadOnly);
    QWaveDecoder wave(&source);
    wave.open(QIODevice::ReadOnly);
    if (!wave.audioFormat().isValid()) return;
    m_playing = file;
    m_sink = new QAudioSink(wave.audioFormat(), this);
    adjustSink();
    m_sink->start(new EndlessSamples(source.data(), source.pos(), m_sink));
}

void LoopPlayer::stop()
{
    m_playing.clear();
    if (!m_sink) return;
    m_sink->stop(); // Qt aborts when one ends that still runs
    m_sink->deleteLater(); // it handles events meanwhile, which whoever stops the loop doesn't expect
    m_sink = nullptr;
}

void LoopPlayer::pause()
{
    if (m_sink) m_sink->suspend();
}

void LoopPlayer::resume()
{
    if (m_sink) m_sink->resume();
}

void LoopPlayer::setVolume(double volume)
{
    m_volume = volume;
    adjustSink();
}

void LoopPlayer::setMuted(bool muted)
{
    m_muted = muted;
    adjustSink();
}

void LoopPlayer::adjustSink()
{
    if (m_sink) m_sink->setVolume(m_muted ? 0 : m_volume);
}
