#pragma once

#include "duel_table_choice.h"
#include "kit/base_dialog.h"

/** The tables of a tournament. It closes when that ends. */
class RealtimeSelectTableDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList tables READ tables NOTIFY changed) ///< see `TableChoice::card`, with the `tickets` that are due

public:
    RealtimeSelectTableDialog();

    static void show(Game& game, int tournamentId);
    /** For the tournament that is being played, or else the first of live duels. */
    static void startHotDuel(Game& game);

    QVariantList tables() const;
    Q_INVOKABLE void onClickTable(int index);

signals:
    void changed();

protected:
    void update(double) override;

private:
    void initTables(int tournamentId);
    int ticketsDue() const { return m_tables.empty() ? 0 : m_tables.front().ticketsDue(game()); }

    std::vector<DuelTableChoice> m_tables;
    int m_ticketsShown = 0;
};
