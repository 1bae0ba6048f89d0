#include "mixer.h"

#include "sound_player.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cubeb/cubeb.h>
#include <thread>

using namespace std::chrono_literals;

/** The way to the device's sound, wherever the system leads it, for as long as it works. */
class Stream {
public:
    explicit Stream(Mixer& mixer)
        : m_mixer(mixer)
    {
        cubeb_stream_params form { CUBEB_SAMPLE_FLOAT32NE, Mixer::rate, 1, CUBEB_LAYOUT_MONO, CUBEB_STREAM_PREF_NONE };
        uint32_t latency = 0;
        m_works = cubeb_init(&m_context, "Brisundal", nullptr) == CUBEB_OK
            && cubeb_get_min_latency(m_context, &form, &latency) == CUBEB_OK
            && cubeb_stream_init(m_context, &m_stream, "Game", nullptr, nullptr, nullptr, &form, latency, fill, hear, this)
                == CUBEB_OK;
    }
    ~Stream()
    {
        if (m_stream) cubeb_stream_destroy(m_stream);
        if (m_context) cubeb_destroy(m_context);
    }
    Stream(const Stream&) = delete;
    Stream& operator=(const Stream&) = delete;

    bool works() const { return m_works; }
    void play()
    {
        if (cubeb_stream_start(m_stream) != CUBEB_OK) m_works = false;
    }
    void rest() { cubeb_stream_stop(m_stream); }

private:
    static long fill(cubeb_stream*, void* me, const void*, void* samples, long count)
    {
        static_cast<Stream*>(me)->m_mixer.mix({ static_cast<float*>(samples), size_t(count) });
        return count;
    }
    static void hear(cubeb_stream*, void* me, cubeb_state state)
    {
        if (state == CUBEB_STATE_ERROR) static_cast<Stream*>(me)->m_works = false;
    }

    Mixer& m_mixer;
    cubeb* m_context = nullptr;
    cubeb_stream* m_stream = nullptr;
    std::atomic<bool> m_works = false;
};

std::shared_ptr<Mixer> Mixer::start()
{
    auto mixer = std::make_shared<Mixer>();
    std::thread([mixer] { mixer->run(); }).detach();
    return mixer;
}

void Mixer::end()
{
    auto hold = this->hold();
    m_ends = true;
    wake();
    m_news.wait_for(hold, 1s, [this] { return m_ended; }); // a sound server that hangs keeps the thread, not the game
}

void Mixer::add(SoundPlayer& player)
{
    const auto hold = this->hold();
    m_players.push_back(&player);
}

void Mixer::remove(SoundPlayer& player)
{
    const auto hold = this->hold();
    std::erase(m_players, &player);
}

void Mixer::mix(std::span<float> samples)
{
    std::ranges::fill(samples, 0);
    const auto hold = this->hold();
    for (SoundPlayer* player : m_players)
        player->addTo(samples);
    for (float& sample : samples)
        sample = std::clamp(sample, -1.0F, 1.0F);
}

bool Mixer::isHeard() const
{
    return std::ranges::any_of(m_players, &SoundPlayer::isHeard);
}

/** False once the game ends. */
bool Mixer::waitForSound()
{
    auto hold = this->hold();
    m_news.wait(hold, [this] { return m_ends || isHeard(); });
    return !m_ends;
}

void Mixer::waitForSilence(const Stream& stream)
{
    auto hold = this->hold();
    for (int quiet = 0; quiet < 20 && !m_ends && stream.works(); quiet = isHeard() ? 0 : quiet + 1)
        m_news.wait_for(hold, 100ms, [this] { return m_ends; });
}

void Mixer::run()
{
    while (waitForSound()) {
        Stream stream(*this);
        while (stream.works() && waitForSound()) {
            stream.play();
            waitForSilence(stream);
            stream.rest();
        }
        auto hold = this->hold();
        m_news.wait_for(hold, 2s, [this] { return m_ends; }); // the next may work
    }
    const auto hold = this->hold();
    m_ended = true;
    wake();
}
