#pragma once

#include "engine/motion.h"

#include <QVariantList>

/**
 * A ranking of anything: players, clans, members. `RankingView` shows it, with rows of the owner's making.
 *
 *     m_list.initialize({ .ranks = ranks, .own = 7, .record = [this](int row) { … }, .memoryKey = "PrizeLadder57" });
 *
 * The player's own row first stands where it was last seen, and then passes the others one by one. So a *row* is an entry,
 * and a *place* is where one stands; they differ only meanwhile. Lengths are in heights of a row.
 */
class RankingList : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int count READ count NOTIFY filled)
    Q_PROPERTY(int own READ own NOTIFY filled)
    Q_PROPERTY(double length READ length NOTIFY filled)
    Q_PROPERTY(bool stays MEMBER m_stays NOTIFY filled) ///< the view keeps its place in the new rows
    Q_PROPERTY(int ownPlace READ ownPlace NOTIFY moved)
    Q_PROPERTY(int ownRank READ ownRank NOTIFY moved)
    Q_PROPERTY(int gained READ gained NOTIFY moved) ///< ranks, so far; below 0 for a fall
    Q_PROPERTY(bool locked READ isLocked NOTIFY lockedChanged) ///< it scrolls by itself, and not by hand
    Q_PROPERTY(double scroll READ scroll NOTIFY scrolled) ///< where the view begins while it is locked
    Q_PROPERTY(double viewLength MEMBER m_viewLength NOTIFY scrolled) ///< the view tells it

public:
    struct Rows {
        std::vector<int> ranks {}; ///< rising; where some are left out there is a gap
        int own = -1; ///< the player's row, if there is one
        std::function<QVariant(int row)> record {}; ///< asked only for the rows that come into view
        /** The preference that keeps the rank last seen. Without one, only this list remembers it. */
        QString memoryKey {};
        int firstRank = 0; ///< where one who was never seen begins; 0: the last row, if there is a key
    };

    static constexpr double gapLength = 0.4;

    using Component::Component;

    /**
     * Ends whatever still moves from before. New rows of a ranking that shows leave the view where it was scrolled, unless
     * the player's own rank has changed.
     */
    void initialize(Rows rows);
    /** For records that are ready, each with its `rank` and perhaps `mine`. */
    Q_INVOKABLE void show(const QVariantList& records, int firstRank = 0);

    int count() const { return int(m_rows.ranks.size()); }
    int own() const { return m_rows.own; }
    double length() const { return count() ? topOf(count() - 1) + 1 : 0; }
    int ownPlace() const { return m_ownPlace; }
    int ownRank() const { return m_ownRank; }
    int gained() const { return m_previousRank > 0 ? m_previousRank - m_ownRank : 0; }
    bool isLocked() const { return m_locked; }
    double scroll() const;

    Q_INVOKABLE QVariant record(int row) const { return has(row) ? m_rows.record(row) : QVariant(); }
    /** Where another's row stands while the player's is at that place. */
    Q_INVOKABLE int placeOf(int row, int ownPlace) const;
    Q_INVOKABLE int rankAt(int place) const { return has(place) ? m_rows.ranks[size_t(place)] : 0; }
    Q_INVOKABLE double topOf(int place) const { return has(place) ? m_tops[size_t(place)] : 0; }
    Q_INVOKABLE bool followsGap(int place) const { return has(place) && rankAt(place) > rankAt(place - 1) + 1; }
    Q_INVOKABLE int placeAt(double top) const;

signals:
    void filled();
    void moved();
    void scrolled();
    void lockedChanged();
    void settled(); ///< the player's row has arrived

private:
    bool has(int row) const { return row >= 0 && row < count(); }
    int rankLastSeen() const;
    int placeOfRank(int rank) const;
    double scrollFor(int place) const;
    Routine present();
    Routine climb();
    Routine glide(double duration, Motion::EaseType ease);
    void setLocked(bool locked);

    Rows m_rows;
    std::vector<double> m_tops;
    int m_shownRank = 0; ///< when the last presentation ended
    int m_previousRank = 0;
    int m_startPlace = 0;
    int m_ownPlace = -1;
    int m_ownRank = 0;
    double m_glided = 0; ///< the part of the way from the start place to the player's
    double m_viewLength = 0;
    bool m_locked = false;
    bool m_stays = false;
    Routine m_presenting, m_gliding;
};
