#pragma once

#include "match/match_result.h"
#include "match/table_choice.h"
#include "realtime_records.h"

/** The result of a duel: that of any match, which goes on by itself and offers the same table again, for its price. */
class HotDuelEndPage : public MatchResult {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(QVariantMap table READ table CONSTANT) ///< see `TableChoice::card`
    Q_PROPERTY(MatchResult::Side quitter MEMBER m_quitter CONSTANT) ///< who has ended the duel before its last turn
    Q_PROPERTY(QString reason MEMBER m_reason CONSTANT) ///< how: the key of a text
    Q_PROPERTY(bool revenge MEMBER m_offersRevenge CONSTANT) ///< the same rival can be asked for another duel

public:
    HotDuelEndPage();

    static void show(Game& game, const std::shared_ptr<TableChoice>& choice, const RealtimeGameResult& result,
        const UserProfileData& rival, Side outOfTime);

    QVariantMap table() const { return m_choice->card(game()); }
    void close() override;
    Q_INVOKABLE void onClickRealtimeRevenge();

protected:
    void start() override;
    std::vector<ResourceChange> flyingRewards() const override;

private:
    void take(const RealtimeGameResult& result, Side outOfTime);
    void rematch();
    void beginRevenge();
    Routine onOpponentSendRematchRequest();
    void onMatchDestroyed();

    std::shared_ptr<TableChoice> m_choice;
    Side m_quitter = Nobody;
    QString m_reason;
    bool m_offersRevenge = false;
    bool m_matchDestroyed = false; ///< the rival isn't there any more, or the player has said no
    bool m_takesRevenge = false;
    Routine m_answering;
};
