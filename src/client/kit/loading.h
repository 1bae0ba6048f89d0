#pragma once

#include "engine/component.h"
#include "engine/input_blocker.h"

#include <QHash>
#include <QUrl>
#include <functional>

/**
 * Changes the scenes, behind a curtain, and shows over all of them that the game waits for something.
 *
 * Each area tells which scenes it brings. Whoever leaves a scene calls `loadScene`; a scene that has built itself calls
 * `fadeOut`, and only then is it seen. The latest request wins, except against a recovery.
 */
class Loading : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QUrl scene READ scene NOTIFY sceneChanged)
    Q_PROPERTY(bool faded READ isFaded NOTIFY fadedChanged)
    Q_PROPERTY(bool reconnecting READ isReconnecting NOTIFY indicatorsChanged)
    Q_PROPERTY(bool waiting READ isWaiting NOTIFY indicatorsChanged)

public:
    explicit Loading(Game& game);
    static Loading* create(QQmlEngine* engine, QJSEngine*) { return singleFor<Loading>(engine); }

    /** The view is named like a file in the module of its folder: addScene("Menu", "Menu/MenuScene"). */
    void addScene(const QString& name, const QString& view);
    bool hasScene(const QString& name) const { return m_views.contains(name); }

    /** `beforeStart` runs when the old scene is gone and nothing of the new one exists yet. */
    Q_INVOKABLE void loadScene(const QString& name, std::function<void()> beforeStart = {});
    /** A recovery: until this scene is ready, requests for others are dropped. */
    void restartFrom(const QString& name);
    /** The scene is ready: the curtain opens. */
    Q_INVOKABLE void fadeOut();

    const QUrl& scene() const { return m_scene; }
    const QString& sceneName() const { return m_sceneName; }
    bool isFaded() const { return m_faded; } ///< the curtain is closed, or closing
    bool isOpen() const { return !m_faded && !m_moving.running(); } ///< the player sees the whole scene
    bool isClosed() const { return m_faded && !m_closing; } ///< nobody has seen the scene yet
    bool isLeaving() const { return m_closing; } ///< the old scene is still there, behind the closing curtain

    void showIndicator() { setIndicator(m_reconnecting, true); } ///< the connection is being restored
    void hideIndicator() { setIndicator(m_reconnecting, false); }
    /** Something is under way. It shows until each who has shown it has hidden it. */
    void showWaitingIndicator() { setIndicator(m_waiting, ++m_waiters > 0); }
    void hideWaitingIndicator() { setIndicator(m_waiting, (m_waiters = std::max(0, m_waiters - 1)) > 0); }
    bool isReconnecting() const { return m_reconnecting; }
    bool isWaiting() const { return m_waiting; }

signals:
    void sceneChanged();
    void fadedChanged();
    void indicatorsChanged();
    void curtainOpened(); ///< the player sees the whole scene

private:
    Routine change();
    Routine open();
    void replaceScene();
    void setFaded(bool faded);
    void setIndicator(bool& indicator, bool on);

    QHash<QString, QUrl> m_views;
    QString m_sceneName, m_nextScene;
    std::function<void()> m_beforeStart;
    QUrl m_scene;
    bool m_faded = true;
    bool m_closing = false; ///< the old scene is still there, behind the closing curtain
    bool m_restarting = false;
    bool m_reconnecting = false;
    bool m_waiting = false;
    int m_waiters = 0;
    Routine m_moving;
    InputBlock m_block;
};
