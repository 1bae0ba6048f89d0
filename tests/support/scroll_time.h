#pragma once

#include "processor_time.h"
#include "walk.h"

#include <QQuickItem>
#include <numeric>

/** Tells the processor time that a frame takes without its painting. That depends on build and machine, so it isn't checked.
 */
inline void tellScrollTime(Walk& walk, QQuickItem& list, size_t frameCount)
{
    for (double place = 0; const int step : { 0, 30, 115 }) { // at 60 frames a second: at rest, a pull, the fastest flick
        std::vector<double> frames;
        while (frames.size() < frameCount) {
            const double began = processorMilliseconds();
            list.setProperty("contentY", place += step);
            walk.pass(0.04);
            frames.push_back(processorMilliseconds() - began);
        }
        std::ranges::sort(frames);
        printf("%d units a frame: mean %.2f ms, 95 %% within %.2f ms\n", step,
            std::reduce(frames.begin(), frames.end()) / double(frameCount), frames[frameCount * 95 / 100]);
    }
}
