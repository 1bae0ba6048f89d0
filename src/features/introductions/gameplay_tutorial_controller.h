#pragma once

#include "match/match.h"

/** What a player is told during a match, each thing once, and the way from there to the tutorials. */
class GameplayTutorialController : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool offersTutorial READ offersTutorial NOTIFY matchChanged)

public:
    explicit GameplayTutorialController(Game& game);
    static GameplayTutorialController* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<GameplayTutorialController>(engine);
    }

    bool offersTutorial() const; ///< not to who is being taught already, nor while a clock runs
    Q_INVOKABLE void onClickedTutorial() { select(false); }

signals:
    void matchChanged();
    void menuReacts(); ///< the tutorials come out of it for the first time
    void menuHintDue(); ///< the player has seen the tutorials, and should know where they are

private:
    void begin();
    Routine stayInMatch();
    Routine showTimerHint();
    Routine selectByItself();
    void select(bool automatic);
    Routine offer(TournamentType type, int level, bool automatic);
    void explainHelp();
    Routine show(QString text);
    void explainRules();
    bool isDueAtOnce() const;
    Routine hintRules(double delay);

    bool isFirst(const QString& key); ///< and from now on it isn't any more

    bool m_begun = false; ///< the player sees the match, and not just both players
    bool m_rulesHinted = false;
    Routine m_hint, m_staying;
};
