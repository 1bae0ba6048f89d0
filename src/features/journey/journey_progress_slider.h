#pragma once

#include <QList>

/**
 * Where the levels lie on the gauge beside the rocks. Heights count in rocks: level 1 begins at 0, the first rock has its
 * mark at 1, and the levels between two marks share the way evenly.
 */
class JourneyProgressSlider {
public:
    /** The level of each rock, from the seabed up. */
    void makeLevelsIcon(const QList<int>& rockLevels) { m_marks = QList<int> { 1 } + rockLevels; }

    /** Of its mark or line; a level that has neither takes the nearest mark. */
    double heightOf(int level) const;
    QList<double> lines() const;
    /** The rock to look at for a level: the first that is at least as high, or else the lowest. */
    int rockFor(int level) const;

private:
    QList<int> m_marks { 1 };
};
