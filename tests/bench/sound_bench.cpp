// What a sound costs the frame in which it begins, with a null output where PulseAudio is installed.

#include "kit/audio_manager.h"
#include "support/sound_server.h"
#include "support/stage.h"

#include <QElapsedTimer>
#include <algorithm>
#include <cstdio>
#include <thread>

int main(int argc, char** argv)
{
    QCoreApplication application(argc, argv);
    const SoundServer server;

    std::vector<double> milliseconds;
    {
        // The inner block destroys the stage before the results are printed, while the sound
        // server still exists.
        Stage stage;
        auto& sound = stage.game.the<AudioManager>();
        sound.setBackGroundMusic();
        for (int i = 0; i < 500; ++i) {
            QElapsedTimer clock;
            clock.start();
            sound.play("Click");
            milliseconds.push_back(clock.nsecsElapsed() / 1e6);
            // Outside the clocked span: the pause spreads the sounds over at least 5 seconds
            // without counting as cost.
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    }
    // Sorted, the 500 times have their median at index 250 and the slowest at the end.
    std::ranges::sort(milliseconds);
    std::printf("a sound begins in %.3f ms of a frame, the slowest of 500 in %.2f, with %s; aim: under 0.2\n",
        milliseconds[250], milliseconds.back(), server.isThere() ? "a null output" : "no output, as there is no PulseAudio");
}
