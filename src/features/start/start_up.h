#pragma once

#include "engine/component.h"

#include "start_message.h"

class LoadingBar;
struct SignInResult;

/**
 * The way into the game, from the "Loading" scene to the menu: `run` tells it from top to bottom.
 *
 * It begins anew whenever that scene opens, as after a lost connection, and reads everything anew. Every wait in it has an
 * end, and every end that isn't the menu tells the player why, with a way on.
 */
class StartUp : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool newUser READ isNewUser NOTIFY newUserChanged)
    Q_PROPERTY(bool waiting READ isWaiting NOTIFY waitingChanged) ///< all is there but the player's yes to the terms

public:
    explicit StartUp(Game& game);
    static StartUp* create(QQmlEngine* engine, QJSEngine*) { return singleFor<StartUp>(engine); }

    bool isNewUser() const { return m_newUser; } ///< this device has just got its account

    bool isWaiting() const { return m_waiting; }

    /** The last step, which comes by itself. */
    Q_INVOKABLE void play();

signals:
    void newUserChanged();
    void waitingChanged();

private:
    Routine run();
    Routine enter();
    bool bringsLanguage(const RouteData& route);
    bool isNew(const RouteData::AnnouncementData& announcement);
    Outcome<bool> tell(const StartMessage& message);
    Outcome<int> showTerms();

    void stop();
    void stopWith(const StartMessage& message);
    void explain(const SignInResult& result);
    void setNewUser(bool newUser);
    void setWaiting(bool waiting);

    LoadingBar& m_bar;
    Routine m_run, m_entering;
    bool m_newUser = false;
    bool m_waiting = false;
};
