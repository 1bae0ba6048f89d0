#pragma once

#include "match/table_choice.h"

/** A table of a tournament, or the free one. */
class DuelTableChoice : public TableChoice {
public:
    explicit DuelTableChoice(const RealtimeGameTable& table = {}, int tableIconIndex = 0, bool isFree = false);

    QVariantMap card(Game& game) const override;
    Routine enter(BaseDialog& asker, std::function<void()> play) override;
    Search search(Game& game) const override;
    void pay(Game& game) const override;

    int ticketsDue(Game& game) const; ///< of its tournament's entrance, beside the table's gems

private:
    int m_tableIconIndex; ///< 0 to 2
};
