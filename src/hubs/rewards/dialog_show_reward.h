#pragma once

#include "kit/dialog_manager.h"

#include "data/analytics_types.h"
#include "data/resource_holdings.h"
#include "data/reward_conversion.h"
#include "new_dice_master.h"

/** What is given to the player, and why, for those who have more to say than most. */
struct RewardContent {
    std::vector<ResourceChange> rewards;
    ResourceSource source = ResourceSource::Gift;
    QString sourceId {}; ///< names the source more closely, for analytics
    bool logEvents = true; ///< tells analytics of the currencies among them
    bool packed = true; ///< one card for each resource, with the sum
    /**
     * What the player has just done with them elsewhere. What was seen isn't unveiled again, and a tap goes on at once; what
     * was collected as well needs no second tap: after a look it goes home by itself.
     */
    enum { Nothing, Seen, Collected } before = Nothing;
    QString reason {}; ///< the key of a text that says what they are for, when they come by themselves
    std::optional<NewDiceMaster> master {}; ///< the place in the collection of a dice master among them
    /** Where the server granted them earlier than they are shown; an empty one when the holdings count them already. */
    std::optional<ResourceGrant> grant {};
};

/**
 * The one screen through which every feature gives something away, one card a tap. Show it as soon as the server has
 * granted the rewards:
 *
 *     co_await DialogShowReward::show(game(), rewards, ResourceSource::Shop, "pack_3");
 *     openNextOffer(); // the player has seen and got them
 *
 * Each showing has its own list and its own end; while one is open, others wait, but one that waits holds nobody back. The
 * rewards are applied once, when the showing ends, whatever ends it; what the server has told of the holdings meanwhile
 * isn't counted twice.
 */
class DialogShowReward : public BaseDialog, public RewardContent {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariant card READ card NOTIFY changed) ///< a RewardCard; none before the screen opens, nor beside a page
    Q_PROPERTY(int index READ index NOTIFY changed)
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(bool ready READ isReady NOTIFY readyChanged) ///< for the next tap
    Q_PROPERTY(bool seen READ isSeen CONSTANT)
    Q_PROPERTY(QString reason MEMBER reason CONSTANT)
    Q_PROPERTY(QString button READ button NOTIFY changed) ///< the key of its text; none on a card that goes by itself
    Q_PROPERTY(NewMasterPage* masterPage READ masterPage NOTIFY changed) ///< null when the card shows all there is

public:
    DialogShowReward();

    /** Without rewards there is nothing to see, and it is over at once. */
    static Outcome<bool> show(Game& game, const std::vector<ResourceChange>& rewards, ResourceSource source,
        const QString& sourceId, DialogShowOption option = DialogShowOption::OnTop);
    static Outcome<bool> show(Game& game, const RewardContent& content, DialogShowOption option = DialogShowOption::OnTop);

    QVariant card() const;
    int index() const { return m_index; }
    int count() const { return int(rewards.size()); }
    bool isReady() const { return m_ready; }
    bool isSeen() const { return before != Nothing; }
    QString button() const { return goesByItself() ? "" : m_index + 1 < count() ? "next" : "ok"; }
    NewMasterPage* masterPage() const { return m_masterPage; }

    Q_INVOKABLE void onClicked();

signals:
    void changed(); ///< another card takes its turn
    void readyChanged();

private:
    const ResourceChange& reward() const { return rewards.at(size_t(m_index)); }
    bool goesByItself() const { return before == Collected && !m_masterPage; } // a master's place in the collection is news
    Routine showNext();

    int m_index = -1; ///< until the screen opens
    bool m_ready = false;
    NewMasterPage* m_masterPage = nullptr;
};
