#include "mixer.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <pulse/pulseaudio.h>

using namespace std::chrono_literals;

using Piece = std::array<OggSound::Sample, OggSound::rate / 100>;

/**
 * The way to the sound server, which on another system than Linux would be another one. Its calls don't wait for an answer:
 * `listen` hears what has come.
 */
class Stream {
public:
    Stream() { pa_context_connect(m_context, nullptr, PA_CONTEXT_NOFLAGS, nullptr); }
    ~Stream()
    {
        if (m_stream) {
            pa_stream_disconnect(m_stream);
            pa_stream_unref(m_stream);
        }
        pa_context_disconnect(m_context);
        pa_context_unref(m_context);
        pa_mainloop_free(m_loop);
    }
    Stream(const Stream&) = delete;
    Stream& operator=(const Stream&) = delete;

    /** For a tenth of a second at most. False when there is no server, or it has gone. */
    bool listen()
    {
        if (pa_mainloop_prepare(m_loop, 100'000) >= 0 && pa_mainloop_poll(m_loop) >= 0) pa_mainloop_dispatch(m_loop);
        if (!m_stream && pa_context_get_state(m_context) == PA_CONTEXT_READY) open();
        return PA_CONTEXT_IS_GOOD(pa_context_get_state(m_context))
            && (!m_stream || PA_STREAM_IS_GOOD(pa_stream_get_state(m_stream)));
    }
    bool isOpen() const { return m_stream && pa_stream_get_state(m_stream) == PA_STREAM_READY; }
    bool hasRoomFor(size_t bytes) const { return isOpen() && pa_stream_writable_size(m_stream) >= bytes; }
    void write(std::span<const OggSound::Sample> samples)
    {
        pa_stream_write(m_stream, samples.data(), samples.size_bytes(), nullptr, 0, PA_SEEK_RELATIVE);
    }
    void rest(bool rests)
    {
        if (auto* operation = pa_stream_cork(m_stream, rests, nullptr, nullptr)) pa_operation_unref(operation);
        while (pa_mainloop_iterate(m_loop, false, nullptr) > 0) { } // the server has to be told before nobody listens
    }

private:
    void open()
    {
        static constexpr pa_sample_spec form { PA_SAMPLE_FLOAT32NE, OggSound::rate, 2 };
        static constexpr auto any = uint32_t(-1);
        // A click must follow its tap, but with half of this a busy machine tears the music
        static constexpr pa_buffer_attr latency { any, 6 * sizeof(Piece), any, sizeof(Piece), any };
        m_stream = pa_stream_new(m_context, "Game", &form, nullptr);
        pa_stream_connect_playback(m_stream, nullptr, &latency, PA_STREAM_ADJUST_LATENCY, nullptr, nullptr);
    }

    pa_mainloop* const m_loop = pa_mainloop_new();
    pa_context* const m_context = pa_context_new(pa_mainloop_get_api(m_loop), "Brisundal");
    pa_stream* m_stream = nullptr;
};

Mixer::~Mixer()
{
    m_ends = true;
    wake();
    if (m_thread.joinable()) m_thread.join();
}

void Mixer::start()
{
    m_thread = std::thread(&Mixer::run, this);
}

void Mixer::add(std::shared_ptr<OggSound> sound)
{
    const std::scoped_lock lock(m_lock);
    m_sounds.push_back(std::move(sound));
    m_news.notify_all();
}

void Mixer::wake()
{
    const std::scoped_lock lock(m_lock);
    m_news.notify_all();
}

bool Mixer::mix(std::span<OggSound::Sample> samples)
{
    std::unique_lock lock(m_lock);
    std::erase_if(m_sounds, [](const auto& sound) { return sound->isOver(); });
    const auto sounds = m_sounds;
    lock.unlock();

    std::ranges::fill(samples, OggSound::Sample());
    for (const auto& sound : sounds)
        sound->addTo(samples);
    for (auto& [left, right] : samples) {
        left = std::clamp(left, -1.0F, 1.0F);
        right = std::clamp(right, -1.0F, 1.0F);
    }
    return std::ranges::any_of(sounds, [](const auto& sound) { return sound->isHeard(); });
}

/** False once the game ends. */
bool Mixer::waitForSound()
{
    std::unique_lock lock(m_lock);
    m_news.wait(lock,
        [this] { return m_ends || std::ranges::any_of(m_sounds, [](const auto& sound) { return sound->isHeard(); }); });
    return !m_ends;
}

/** Those that began while the server didn't play: later, all at once, they would only startle. */
void Mixer::dropShortSounds()
{
    const std::scoped_lock lock(m_lock);
    std::erase_if(m_sounds, [](const auto& sound) {
        if (sound->rounds == OggSound::Once) sound->ended = true;
        return sound->ended.load();
    });
}

/** Until the game ends or the stream breaks. False when there was none. */
bool Mixer::play()
{
    using Clock = std::chrono::steady_clock;
    Stream stream;
    Piece piece;
    int silent = 0; // so many pieces
    bool played = false;
    auto last = Clock::now();
    while (!m_ends && stream.listen()) {
        for (; silent < 200 && stream.hasRoomFor(sizeof piece); played = true) {
            const auto now = Clock::now();
            if (now - std::exchange(last, now) > 1s) dropShortSounds();
            silent = mix(piece) ? 0 : silent + 1;
            stream.write(piece);
        }
        if (silent < 200) continue;
        stream.rest(true);
        waitForSound();
        stream.rest(false);
        silent = 0;
        last = Clock::now();
    }
    return played;
}

void Mixer::run()
{
    while (waitForSound()) {
        if (play()) continue;
        std::unique_lock lock(m_lock);
        m_news.wait_for(lock, 1s, [this] { return m_ends.load(); });
        lock.unlock();
        dropShortSounds();
    }
}
