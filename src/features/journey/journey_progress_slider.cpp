/*
 * Converts between levels and heights on the gauge by interpolating between neighbouring marks,
 * the first of which is level 1.
 */
#include "journey_progress_slider.h"

double JourneyProgressSlider::heightOf(int level) const
{
    // From the top down, so the mark above is higher than the level and the divisor can't be zero.
    // With marks 1, 5 and 10, level 7 lies at 1 + 2/5 = 1.4.
    for (qsizetype mark = m_marks.size() - 1; mark >= 0; --mark) {
        if (m_marks[mark] > level) continue;
        if (mark + 1 == m_marks.size()) return mark;
        return mark + double(level - m_marks[mark]) / (m_marks[mark + 1] - m_marks[mark]);
    }
    return 0;
}

QList<double> JourneyProgressSlider::lines() const
{
    QList<double> lines;
    for (qsizetype mark = 0; mark + 1 < m_marks.size(); ++mark)
        for (int step = 1, gap = m_marks[mark + 1] - m_marks[mark]; step < gap; ++step)
            lines << mark + double(step) / gap;
    return lines;
}

int JourneyProgressSlider::rockFor(int level) const
{
    for (int mark = 1; mark < m_marks.size(); ++mark)
        if (m_marks[mark] >= level) return mark;
    return 1;
}
