#pragma once

#include "engine/component.h"
#include "wire/fields.h"

#include <QDateTime>

/** One state of the win track. */
struct WinProgressionItem {
    int progress = 0;
    int lastCollectedProgress = 0; ///< what the player has seen of it
    int goal = 0;
    int step = 0;
    ServerObjectMap rewards; ///< see `ResourceManager::newChanges`; only the first counts
    qint64 deadline = 0; ///< in Unix milliseconds
    ServerObjectMap claimedRewards; ///< what a goal has just paid

    template <class Fields> void fields(Fields& field)
    {
        field(required("progress"), progress);
        field(required("last_collected_progress"), lastCollectedProgress);
        field(required("goal"), goal);
        field(required("step"), step);
        field(required("rewards"), rewards);
        field(required("deadline"), deadline);
        field("claimedRewards", claimedRewards);
    }
};

struct ResourceChange;

/**
 * Keeps the win track as the server told of it last, and in the menu moves it on: new wins fly to it and are collected,
 * a goal pays, and after the deadline the next track is fetched.
 */
class WinProgression : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(int goal READ goal NOTIFY changed) ///< 0: there is no track
    Q_PROPERTY(int progress READ progress NOTIFY changed)
    Q_PROPERTY(int shownProgress READ shownProgress NOTIFY changed) ///< on the home page, where it follows the flight
    Q_PROPERTY(QDateTime deadline READ deadline NOTIFY changed)
    Q_PROPERTY(QVariant reward READ rewardCard NOTIFY changed) ///< a RewardCard, if there is a reward
    Q_PROPERTY(bool loading READ isLoading NOTIFY changed) ///< the next state is on its way

public:
    explicit WinProgression(Game& game);
    static WinProgression* create(QQmlEngine* engine, QJSEngine*) { return singleFor<WinProgression>(engine); }

    void setCurrentWinProgressionItem(const WinProgressionItem& item);
    /** The menu's step. */
    Routine moveToCurrentProgress();
    /** The handler knows it, but no screen needs it: collecting a goal pays it. */
    void claimWinProgression();

    int goal() const { return std::max(0, m_item.goal); }
    int progress() const { return m_item.progress; }
    int shownProgress() const { return m_shown; }
    QDateTime deadline() const;
    QVariant rewardCard() const;
    bool isLoading() const { return m_isLoading; }

signals:
    void changed();

private:
    std::vector<ResourceChange> rewards() const;
    Routine collect();
    Routine watchDeadline();
    void onNewWinProgressionReceived(const WinProgressionItem& item);
    void setLoading(bool loading);

    int m_player = -1; ///< whose track it is
    WinProgressionItem m_item;
    int m_shown = 0;
    bool m_isLoading = false;
    bool m_isNewProgression = false; ///< from a reply of the track's own until the next collect
    Routine m_collecting;
};
