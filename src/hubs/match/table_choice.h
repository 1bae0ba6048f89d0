#pragma once

#include "engine/routine.h"
#include "realtime_game_table.h"

#include <QVariantMap>
#include <functional>
#include <memory>

class BaseDialog;
class Game;

/**
 * The table that the player has chosen for a live duel, from the search to the rematch. Whoever has tables derives from it
 * what is special about them, and the feature `duel` plays there:
 *
 *     table->enter(*this, [this, table] { the<LiveDuels>().play(table); });
 */
class TableChoice {
public:
    /** How a rival is looked for. */
    struct Search {
        int cancelSeconds = 0; ///< after which the player may leave it
        int timeout = 0; ///< seconds
        QString notFound {}; ///< the key of a text
        QString wayBack = "Menu"; ///< the address to which it leads without a rival
    };

    virtual ~TableChoice() = default;

    /**
     * What the views show of it: name, entrance in gems, prize, multiplier and free. Each kind adds its picture and the
     * price in `tickets`, with the picture of one as `ticket`.
     */
    virtual QVariantMap card(Game& game) const;
    /** Calls `play` once the player can and will pay, or ends without. */
    virtual Routine enter(BaseDialog& asker, std::function<void()> play) = 0;
    virtual Search search(Game& game) const = 0;
    virtual void report(Game&, const QString& /*event*/) const { } ///< to analytics, what becomes of the search
    /** Takes what the server has taken when it found the rival. */
    virtual void pay(Game& game) const = 0;

    std::optional<int> tournamentId() const; ///< for which the duel counts

    RealtimeGameTable table;
    bool isFree = false; ///< a free game, with an ad at its end

protected:
    void payGems(Game& game, int gems) const;
};

/** The way to them, which the feature `duel` sets. */
struct LiveDuels {
    std::function<void(const std::shared_ptr<TableChoice>&)> play;
};
