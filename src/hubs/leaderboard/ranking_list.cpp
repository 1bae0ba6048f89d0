#include "ranking_list.h"

#include "engine/preferences.h"

static constexpr double settlingTime = 0.1; // seconds
static constexpr double pauseBeforeClimb = 1.5;
static constexpr double timeForAPlace = 0.25;
static constexpr double longestClimb = 2;
static constexpr double glideWithoutClimb = 1;

void RankingList::initialize(Rows rows)
{
    m_presenting.stop();
    m_gliding.stop();
    const bool isRefresh = count() > 0 && !m_locked;
    m_rows = std::move(rows);
    m_tops.clear();
    double gaps = 0;
    for (int place = 0; place < count(); ++place) {
        if (followsGap(place)) gaps += gapLength;
        m_tops.push_back(place + gaps);
    }

    const bool isAmongThem = has(own());
    m_previousRank = isAmongThem ? rankLastSeen() : 0;
    m_ownPlace = m_previousRank > 0 ? placeOfRank(m_previousRank) : own();
    m_ownRank = m_ownPlace == own() ? rankAt(own()) : m_previousRank;
    m_startPlace = !isAmongThem ? 0 : m_previousRank > 0 ? m_ownPlace : count() - 1;
    m_glided = 0;
    m_stays = isRefresh && m_ownPlace == own();
    setLocked(isAmongThem && !m_stays);
    emit moved();
    emit filled();
    emit scrolled();
    if (isLocked()) m_presenting = present();
}

void RankingList::show(const QVariantList& records, int firstRank)
{
    Rows rows { .record = [records](int row) { return records[row]; }, .firstRank = firstRank };
    for (const QVariant& record : records) {
        if (record.toMap()["mine"].toBool()) rows.own = int(rows.ranks.size());
        rows.ranks.push_back(record.toMap()["rank"].toInt());
    }
    initialize(std::move(rows));
}

// ---- where things stand

int RankingList::rankLastSeen() const
{
    if (m_rows.memoryKey.isEmpty()) return m_shownRank > 0 ? m_shownRank : m_rows.firstRank;
    return the<Preferences>().get<int>(m_rows.memoryKey, m_rows.firstRank > 0 ? m_rows.firstRank : m_rows.ranks.back());
}

/** A rank within a gap counts as the row after it. */
int RankingList::placeOfRank(int rank) const
{
    if (rank == rankAt(own())) return own(); // others may share it
    const auto found = std::lower_bound(m_rows.ranks.begin(), m_rows.ranks.end(), rank);
    return std::min(int(found - m_rows.ranks.begin()), count() - 1);
}

int RankingList::placeOf(int row, int ownPlace) const
{
    if (row > own() && row <= ownPlace) return row - 1;
    if (row < own() && row >= ownPlace) return row + 1;
    return row;
}

int RankingList::placeAt(double top) const
{
    return std::max(0, int(std::upper_bound(m_tops.begin(), m_tops.end(), top) - m_tops.begin()) - 1);
}

/** With that place in the middle of the view, as far as the ends allow. */
double RankingList::scrollFor(int place) const
{
    return std::clamp(topOf(place) + 0.5 - m_viewLength / 2, 0.0, std::max(0.0, length() - m_viewLength));
}

double RankingList::scroll() const
{
    const double scroll = Motion::between(scrollFor(m_startPlace), scrollFor(own()), m_glided);
    return std::clamp(scroll, -0.5, std::max(0.0, length() - m_viewLength) + 0.5); // a long glide would overshoot far
}

// ---- how they move

Routine RankingList::present()
{
    co_await seconds(settlingTime);
    if (m_ownPlace != own())
        co_await climb();
    else if (scrollFor(m_startPlace) != scrollFor(own()))
        co_await glide(glideWithoutClimb, Motion::BackOut);
    co_await seconds(settlingTime);

    setLocked(false);
    m_shownRank = m_ownRank;
    if (!m_rows.memoryKey.isEmpty()) the<Preferences>().set(m_rows.memoryKey, m_ownRank);
    emit settled();
}

/** By the clock and not by waits: a long way has several places for each frame. */
Routine RankingList::climb()
{
    co_await seconds(pauseBeforeClimb);
    const int way = own() - m_startPlace;
    const double duration = std::min(std::abs(way) * timeForAPlace, longestClimb);
    m_gliding = glide(duration, Motion::QuadInOut);
    const auto step = [this, way](double part) {
        const int place = m_startPlace + int(part * way);
        if (place == m_ownPlace) return;
        m_ownPlace = place;
        m_ownRank = rankAt(place);
        emit moved();
    };
    co_await Motion::tween(*this, 0.0, 1.0, step, duration);
}

Routine RankingList::glide(double duration, Motion::EaseType ease)
{
    const auto move = [this](double part) {
        m_glided = part;
        emit scrolled();
    };
    return Motion::tween(*this, 0.0, 1.0, move, duration, ease);
}

void RankingList::setLocked(bool locked)
{
    m_locked = locked;
    emit lockedChanged();
}
