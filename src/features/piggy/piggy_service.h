#pragma once

#include "engine/countdown_timer.h"
#include "link/command.h"

#include <QDateTime>
#include <QVariantMap>

/** The terms of the piggy bank: a login's "piggy_data". */
struct PiggyOffer {
    int id = -1;
    QString identifier {}; ///< names its skin
    int baseValue = 0; ///< what a fresh one holds
    int capacity = 0;
    int minValue = 0; ///< from which it can be bought
    int requiredLevel = 0;
    qint64 startTime = 0; ///< in Unix milliseconds
    std::optional<qint64> finishTime; ///< none: it goes on for ever

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("identifier", identifier);
        field("base_value", baseValue);
        field("max_value", capacity);
        field("min_value", minValue);
        field("required_level", requiredLevel);
        field("start_time", startTime);
        field("finish_time", finishTime);
    }
};

struct UserPiggyData {
    int gems = 0;
    bool bought = false;

    template <class Fields> void fields(Fields& field)
    {
        field("sum_value", gems);
        field("bought", bought);
    }
};

/** The piggy bank, into which matches put gems until the player buys them all: its terms, what is in it, and its state. */
class PiggyService : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(PiggyState state READ state NOTIFY changed)
    Q_PROPERTY(int gems READ gems NOTIFY changed)
    Q_PROPERTY(int minValue READ minValue NOTIFY changed)
    Q_PROPERTY(int capacity READ capacity NOTIFY changed)
    Q_PROPERTY(bool full READ isFull NOTIFY changed)
    Q_PROPERTY(bool onOffer READ isOnOffer NOTIFY changed)
    Q_PROPERTY(QDateTime finishTime READ finishTime NOTIFY changed) ///< invalid for one without an end
    Q_PROPERTY(QVariantMap skin MEMBER m_skin NOTIFY changed) ///< downloaded "colors", and pictures by their names

public:
    enum PiggyState { Normal, Filled, Rest, Filled_And_Rest };
    Q_ENUM(PiggyState)

    explicit PiggyService(Game& game);
    static PiggyService* create(QQmlEngine* engine, QJSEngine*) { return singleFor<PiggyService>(engine); }

    void setServiceData(const std::optional<PiggyOffer>& offer); ///< none is like one that is over
    void setUserData(const std::optional<UserPiggyData>& piggy); ///< none is like one that was bought
    /** It was bought: a limited one is over, any other begins anew. */
    void takeGems();
    /** Gives up one whose time is over. Unless the server agrees, it stays as it is. */
    Outcome<Answer<>> emptyPiggy();

    PiggyState state() const;
    int gems() const { return m_piggy ? m_piggy->gems : 0; }
    int minValue() const { return m_offer.minValue; }
    int capacity() const { return m_offer.capacity; }
    QDateTime finishTime() const;

    bool isActive() const;
    bool isOnOffer() const;
    bool isSold() const { return m_offer.finishTime && m_piggy && m_piggy->bought; } ///< one without an end begins anew
    bool checkFull(int gems) const { return m_offer.capacity > 0 && gems >= m_offer.capacity; }
    bool isFull() const { return m_piggy && checkFull(m_piggy->gems); }
    bool minimumPassed() const { return m_piggy && m_piggy->gems >= m_offer.minValue; }
    bool mustShowLastChance() const;
    bool mustShowFullAlert() const;
    void updateFullAlertTime();

    Routine loadSkin();

signals:
    void changed();
    void ended(); ///< its time has run out

private:
    bool isInActiveInterval() const;
    qint64 now() const;
    void updateState();
    void awaitTheEnd();

    PiggyOffer m_offer { .finishTime = 0 };
    std::optional<UserPiggyData> m_piggy;
    QVariantMap m_skin;
    CountdownTimer m_timer { game(), this };
};
