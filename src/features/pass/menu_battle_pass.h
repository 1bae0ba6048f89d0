#pragma once

#include "engine/component.h"

#include <QDateTime>

/** What the menu says of the pass at a glance: on its bar, and in the shop. */
class MenuBattlePass : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool running MEMBER m_running NOTIFY changed)
    Q_PROPERTY(int unclaimed MEMBER m_unclaimed NOTIFY changed)
    Q_PROPERTY(QString call MEMBER m_call NOTIFY changed) ///< the key of what there is to do; without one the time shows
    Q_PROPERTY(bool showsWheel MEMBER m_showsWheel NOTIFY changed) ///< in place of the currency
    Q_PROPERTY(double progress MEMBER m_progress NOTIFY changed) ///< towards the next tier, from 0 to 1
    Q_PROPERTY(QDateTime endTime MEMBER m_endTime NOTIFY changed)
    Q_PROPERTY(int price MEMBER m_price NOTIFY changed) ///< of the premium track; 0: it isn't on offer

public:
    explicit MenuBattlePass(Game& game);
    static MenuBattlePass* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuBattlePass>(engine); }

    void updateState();
    Q_INVOKABLE void onClick();
    Q_INVOKABLE void onClickShopRow();

signals:
    void changed();

private:
    void reportTier();
    QString clickEvent() const;

    bool m_running = false;
    int m_unclaimed = 0;
    QString m_call;
    bool m_showsWheel = false;
    double m_progress = 0;
    QDateTime m_endTime;
    int m_price = 0;
};
