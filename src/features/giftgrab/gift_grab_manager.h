#pragma once

#include "gift_grab.h"
#include "kit/record_list.h"
#include "rewards/dialog_show_reward.h"

#include <QVariantList>

struct RequestEnd;

/**
 * The scene of gift grab. On each level the player picks one of four boxes; the server says what was in it, and this only
 * lays the answer onto the boxes. Whenever it isn't known what became of a request, the round is read from the server anew.
 */
class GiftGrabManager : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(State state MEMBER m_state NOTIFY changed)
    Q_PROPERTY(bool gold MEMBER m_gold NOTIFY changed)
    Q_PROPERTY(int level MEMBER m_level NOTIFY changed)
    Q_PROPERTY(int nextSuperLevel READ getNextSuperLevel NOTIFY changed) ///< -1: there is none
    Q_PROPERTY(QVariantMap table MEMBER m_table NOTIFY tableChanged) ///< count, jackpots, leadingJackpots and specials
    Q_PROPERTY(QVariantList boxes MEMBER m_boxes NOTIFY changed) ///< of each: open, chosen, and a card unless it is empty
    Q_PROPERTY(RecordList* prizes READ prizes CONSTANT) ///< what the round has brought, as `RewardCard`s
    Q_PROPERTY(bool canLeave MEMBER m_canLeave NOTIFY changed)
    Q_PROPERTY(int reviveCost MEMBER m_reviveCost NOTIFY changed)
    Q_PROPERTY(int goldPrice READ goldPrice NOTIFY changed) ///< -1: it isn't for sale

public:
    enum State : int {
        Opening,
        Start, ///< no round runs; the golden one is on show while the free one isn't open
        Picking,
        Busy, ///< with the server, or with showing its answer
        Lost, ///< the box was empty: revive, or give up
        Locking, ///< the round is over, and the golden boxes are locked up
    };
    Q_ENUM(State)

    using Component::Component;

    RecordList* prizes() { return &m_prizeCards; }
    int getNextSuperLevel() const;
    int goldPrice() const;

    Q_INVOKABLE void open();
    Q_INVOKABLE void onBtnStartClick();
    Q_INVOKABLE void onBuyGoldClick();
    Q_INVOKABLE void onGiftBoxSelected(int box);
    Q_INVOKABLE void onReviveClick();
    Q_INVOKABLE void onGiveUpClick() { askToLeave("sure", true); }
    Q_INVOKABLE void onBtnExitWithRewards();
    Q_INVOKABLE void onClickBack();
    Q_INVOKABLE void onClickInfo();

signals:
    void changed();
    void tableChanged();
    void prizeFlies(int box, int place); ///< for a second, to that place on the strip
    void renewed(); ///< the boxes go, and new ones come

protected:
    void update(double delta) override;

private:
    Routine load();
    void resume(const GiftGrabStatus& status);
    void prepareRound();
    void showStartDialog();
    void startGiftGrab(int type);
    Routine pick(int box);
    Routine reveal(int box, GiftGrabPick answer);
    Routine revive();
    Routine askToLeave(QString message, bool losesAll);
    void closeRound(const GiftGrabPick& end);
    Routine finish();
    void recover(const RequestEnd& end);

    const GiftGrabLevels& levels() const { return m_gold ? m_setup.levels.gold : m_setup.levels.free; }
    void setState(State state);
    void setType(int type);
    void closeBoxes();
    void setBox(int box, const char* key, const QVariant& value);
    int placeOf(const RewardData& prize) const;
    void setPrizes(std::vector<RewardData> prizes);

    GiftGrabSetup m_setup;
    State m_state = Opening;
    bool m_gold = false;
    int m_level = 1;
    int m_reviveCost = 0;
    bool m_canLeave = false;
    QVariantMap m_table;
    QVariantList m_boxes;
    std::vector<RewardData> m_prizes;
    RecordList m_prizeCards { this };
    std::optional<RewardContent> m_takenHome; ///< what the server has granted for the round, until it is shown
    Routine m_reveal;
};
