#pragma once

#include "kit/base_dialog.h"
#include "kit/player_card.h"
#include "match/table_choice.h"
#include "realtime_records.h"

/** The search for a rival. It lies over the match's scene, in which the duel is set up behind it. */
class HotDuelStartPage : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(QVariantMap table READ table CONSTANT) ///< see `TableChoice::card`
    Q_PROPERTY(QVariantMap me READ me CONSTANT) ///< card, diceCover and searching
    Q_PROPERTY(QVariantMap rival READ rival NOTIFY found)
    Q_PROPERTY(int secondsSearched MEMBER m_secondsSearched NOTIFY changed) ///< -1: no search runs
    Q_PROPERTY(int answerTime READ answerTime CONSTANT) ///< seconds for a certain rival to agree; 0: anybody will do
    Q_PROPERTY(bool cancellable MEMBER m_cancellable NOTIFY changed)

public:
    HotDuelStartPage();

    /** From wherever the player is. For revenge only the last rival will do. */
    static void show(
        Game& game, const std::shared_ptr<TableChoice>& choice, const std::optional<UserProfileData>& lastRival = {});

    QVariantMap table() const { return m_choice->card(game()); }
    QVariantMap me() const;
    QVariantMap rival() const;
    int answerTime() const { return m_lastRival ? m_terms.timeout : 0; }

    Q_INVOKABLE void cancelMatch() { cancel(); }

signals:
    void changed();
    void found();

protected:
    void start() override;

private:
    Routine search();
    Routine requestMatch();
    Routine cancel();
    void endSearch();
    Routine giveUp(QString message);
    void userGameReceive(const RealtimeMatchFound& found);

    std::shared_ptr<TableChoice> m_choice;
    TableChoice::Search m_terms;
    std::optional<UserProfileData> m_lastRival, m_rival;
    int m_secondsSearched = -1;
    bool m_cancellable = false;
    Routine m_search, m_lastWord;
};
