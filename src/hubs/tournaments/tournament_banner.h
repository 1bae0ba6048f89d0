#pragma once

#include "data/game_data.h"
#include "engine/component.h"

#include <QVariantMap>

class TournamentController;

/**
 * What a banner shows of its tournament, always up to date, and what a tap on it does.
 *
 *     TournamentRow { card: banner.card; onClicked: banner.onClick() }
 *     TournamentBanner { id: banner; tournamentId: 12; place: TournamentBanner.Page }
 */
class TournamentBanner : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tournamentId MEMBER tournamentId)
    Q_PROPERTY(Place place MEMBER place)
    Q_PROPERTY(QVariantMap card MEMBER m_card NOTIFY cardChanged) ///< see SampleCards.qml; empty while there is none

public:
    enum Place { Carousel, Page, Chooser };
    Q_ENUM(Place)

    using Component::Component;

    /** The short name of a kind of game; empty for one that has none. */
    static QString getName(GameType type);

    int tournamentId = -1;
    Place place = Page;

    Q_INVOKABLE void onClick();

signals:
    void cardChanged();

protected:
    void start() override { follow(); }
    virtual void reportClick(const TournamentController& tournament);

private:
    Routine follow();
    void refresh();
    QVariantMap cardOf(const TournamentController& tournament) const;
    void addPrizes(QVariantMap& card, const TournamentController& tournament) const;
    QString clickedKey() const { return QString("tournament_banner_%1_clicked").arg(tournamentId); }

    QVariantMap m_card;
};
