#pragma once

#include "data/tournament_kinds.h"
#include "kit/dialog_message.h"
#include "match/table_choice.h"

/** A table. The player enters it with the free ticket, with tickets, or with gems for those that are missing. */
class GoldenNightsItem : public TableChoice {
public:
    /** The look is content, and may be empty. */
    GoldenNightsItem(const realtimeTableDataClass& table, int gameId, const QVariantMap& look);

    QVariantMap card(Game& game) const override;
    Routine enter(BaseDialog& asker, std::function<void()> play) override
    {
        return checkEnterance(asker, *this, std::move(play));
    }
    Search search(Game& game) const override;
    void report(Game& game, const QString& event) const override;
    void pay(Game& game) const override { payGems(game, getTableEntrancePriceInGem(game)); }

private:
    /** The asker holds the table. */
    static Routine checkEnterance(BaseDialog& asker, GoldenNightsItem& item, std::function<void()> play);
    int missingTickets(Game& game) const;
    int getTableEntrancePriceInGem(Game& game) const;
    /** "No tickets. Play for gems?" */
    MessageContent getNotEnoughTicketMessage(Game& game) const;

    int m_entrance; ///< tickets
    QString m_picture;
};
