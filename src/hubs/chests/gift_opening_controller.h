#pragma once

#include "rewards/dialog_show_reward.h"

/** A wrapped gift that opens on a tap and hands what the server has granted to the reward screen. */
class GiftOpeningController : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title NOTIFY filled)
    Q_PROPERTY(QString body MEMBER m_body NOTIFY filled)
    Q_PROPERTY(QString head MEMBER m_head NOTIFY filled)
    Q_PROPERTY(bool opening MEMBER m_opening NOTIFY openingChanged)

public:
    GiftOpeningController();

    /** `body` and `head` are pictures on one frame, such as "gift_body" and "gift_head". */
    static void show(Game& game, const QString& title, const QString& body, const QString& head,
        const std::vector<RewardData>& rewards, ResourceSource source, const QString& sourceId);
    /** For rewards that the server has granted a while ago. */
    static void show(Game& game, const QString& title, const QString& body, const QString& head, RewardContent content);

    Q_INVOKABLE void collect();

signals:
    void filled();
    void openingChanged();

private:
    Routine unwrap();

    QString m_title, m_body, m_head;
    bool m_opening = false;
};
