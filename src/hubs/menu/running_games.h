#pragma once

#include "engine/component.h"
#include "kit/player_card.h"
#include "rewards/booster_card.h"

#include <QAbstractListModel>
#include <QPointer>
#include <limits>
#include <map>

/** One of the player's running games, as the home page shows it. */
struct UserGameItem {
    Q_GADGET
    Q_PROPERTY(int id MEMBER id CONSTANT)
    Q_PROPERTY(int order MEMBER order CONSTANT)
    Q_PROPERTY(PlayerCard opponent MEMBER opponent CONSTANT)
    Q_PROPERTY(QString kind MEMBER kind CONSTANT)
    Q_PROPERTY(QString state MEMBER state CONSTANT)
    Q_PROPERTY(qint64 lastMove MEMBER lastMove CONSTANT)
    Q_PROPERTY(BoosterCard booster MEMBER booster CONSTANT)
    Q_PROPERTY(QString view MEMBER view CONSTANT)
    Q_PROPERTY(QVariantMap more MEMBER more CONSTANT)

public:
    int id = -1; ///< among those of its order
    PlayerCard opponent {};
    QString kind {}; ///< key of its name; empty for the usual one
    QString state = "continue"; ///< key of what there is to do: "continue", "view", "waiting"
    qint64 lastMove = 0; ///< in Unix milliseconds of the server's clock; 0: it isn't shown
    std::function<void()> open {}; ///< the tap
    QString view = "Menu/GameCard"; ///< or a view that is made of a GameCard and adds to it
    QVariantMap more {}; ///< for that view: `game.more.level`
    BoosterCard booster {}; ///< the player's, in a game of the league
    int order = -1; ///< the GameCardOrder that its id belongs to; usually its own
};

/** The order of the kinds of cards: first the games that wait for the player, last those that wait for others. */
namespace GameCardOrder {
enum : int {
    Ladder = 10,
    DeckGrid = 20,
    ClanLadder = 30,
    ClanDeckGrid = 40,
    FreeLadder = 50,
    FreeDeckGrid = 60,
    Online = 70,
    DiceMaster = 80,
    TargetScore = 90,
    OnlineWaiting = 100,
};
}

/**
 * The player's running games on the home page. Each kind of game brings its cards, in its install function:
 *
 *     game.the<RunningGames>().add(GameCardOrder::TargetScore, [&game] { return cardsOfTheRoad(game); });
 *
 * They are asked for when the menu opens and whenever the `UserGameData` change there. The list changes in place, so that
 * it stays where the player has scrolled it.
 */
class RunningGames : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT) ///< `modelData` is a UserGameItem
    Q_PROPERTY(qint64 now READ now NOTIFY ticked) ///< the server's clock, told every second

public:
    explicit RunningGames(Game& game);
    ~RunningGames() override;
    static RunningGames* create(QQmlEngine* engine, QJSEngine*) { return singleFor<RunningGames>(engine); }

    void add(int order, std::function<std::vector<UserGameItem>()> cards);
    /** For cards that have changed. Waits while fingers are on some, or another game would come under a finger. */
    Routine refill();
    /** A card's FingerWatch tells of a finger. */
    Q_INVOKABLE void touch(QObject* watch) { m_touched << watch; }
    /** At once, for a menu that opens. */
    void fillGamesList();

    /** As they are now, also outside the menu: all, or those of the kinds from one order to another. */
    std::vector<UserGameItem> cards(int first = 0, int last = std::numeric_limits<int>::max()) const;

    QAbstractItemModel* rows() const;
    const std::vector<UserGameItem>& items() const; ///< as the home page shows them
    qint64 now() const;

    Q_INVOKABLE void open(int index);
    /** Asks the server for the list again. `refreshed` comes in any case. */
    Q_INVOKABLE void refresh() { askServer(); }

signals:
    void changed(); ///< what the kinds have to show, also outside the menu
    void refreshed();
    void ticked();

private:
    class Rows;
    Routine askServer();
    Routine tick();

    std::map<int, std::function<std::vector<UserGameItem>()>> m_kinds;
    std::unique_ptr<Rows> m_rows;
    QList<QPointer<QObject>> m_touched; ///< some of them no longer
};
