#pragma once

#include "engine/component.h"

#include <QDateTime>

/**
 * A countdown to a moment of the server's clock, as text: "01 : 30", with a label before it if there is one.
 *
 *     GameText { text: countDown.text }
 *     TimeCountDown { id: countDown; targetTime: offer.end; label: "to_end"; onFinished: offer.hide() }
 *
 * The text is empty from the end on. `finished` comes once, and never for a moment that was over when it was set.
 */
class TimeCountDown : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QDateTime targetTime READ targetTime WRITE setTargetTime NOTIFY textChanged)
    Q_PROPERTY(QString label MEMBER m_label NOTIFY textChanged) ///< a key, or a text that no table has
    Q_PROPERTY(QString text READ text NOTIFY textChanged)
    Q_PROPERTY(bool running READ running NOTIFY runningChanged) ///< whether there is a text; asked once, not each second

public:
    using Component::Component;

    const QDateTime& targetTime() const { return m_targetTime; }
    void setTargetTime(const QDateTime& targetTime);
    QString text() const;
    bool running() const { return m_shown > 0; }

signals:
    void textChanged();
    void runningChanged();
    void finished();

protected:
    void start() override;
    void update(double delta) override;

private:
    qint64 secondsLeft() const;
    void show(qint64 seconds);

    QDateTime m_targetTime;
    QString m_label;
    qint64 m_shown = 0; ///< seconds
    bool m_finished = true;
};
