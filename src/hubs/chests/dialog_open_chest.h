#pragma once

#include "data/resource.h"
#include "kit/base_dialog.h"

#include <QVariantList>

/** A chest falls, strains until the server has said what is in it, bursts open and deals its cards. `Chests` shows it. */
class DialogOpenChest : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title NOTIFY filled)
    Q_PROPERTY(QString model MEMBER m_model NOTIFY filled) ///< see `chestModel`
    Q_PROPERTY(QVariantList cards MEMBER m_cards NOTIFY filled) ///< RewardCards; the last one may be the extra card
    Q_PROPERTY(bool extraTurn MEMBER m_extraTurn NOTIFY filled)
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY changed)
    Q_PROPERTY(int dealt MEMBER m_dealt NOTIFY changed) ///< how many cards lie face up
    Q_PROPERTY(bool adOffered MEMBER m_adOffered NOTIFY changed)

public:
    enum Phase { Falling, Straining, Dealing, Dealt, HandedOver };
    Q_ENUM(Phase)

    DialogOpenChest();

    void setChest(int chestId);
    /** Ends when the player has seen enough, or the dialog closes. True when an ad has earned the extra card. */
    Outcome<bool> init(const std::vector<ResourceChange>& gained, const std::optional<ResourceChange>& extra);

    bool isDealt() const { return m_phase >= Dealt; } ///< the player has seen all that lay on the cards

    Q_INVOKABLE void watchAd();
    Q_INVOKABLE void collect();
    Q_INVOKABLE void hurry(); ///< deals all cards at once

signals:
    void filled();
    void changed();

private:
    Routine play();
    Routine deal();
    Routine earnExtraCard();
    void offerAd(bool isReady);
    void enter(Phase phase);
    int won() const { return int(m_cards.size()) - m_extraTurn; } ///< cards, without the extra one
    bool gotExtraReward() const { return m_extraTurn && m_dealt == m_cards.size(); }

    QString m_title;
    QString m_model;
    QVariantList m_cards;
    Phase m_phase = Falling;
    int m_dealt = 0;
    bool m_dataReceived = false;
    bool m_extraTurn = false;
    bool m_adOffered = false;
    Routine m_playing, m_watching;
    Promise<bool> m_seen;
};
