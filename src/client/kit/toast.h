#pragma once

#include "engine/component.h"

/** One line that slides in over everything and goes by itself: `the<Toast>().show("id_copy_success")`. It takes no taps. */
class Toast : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString text READ text NOTIFY changed)
    Q_PROPERTY(bool shown READ isShown NOTIFY changed)

public:
    explicit Toast(Game& game)
        : Component(game)
    {
    }
    static Toast* create(QQmlEngine* engine, QJSEngine*) { return singleFor<Toast>(engine); }

    Q_INVOKABLE void show(const QString& key);
    /** Words that are in no table. Like `show`, it takes the place of what is there. */
    void showText(const QString& text);

    const QString& text() const { return m_text; }
    bool isShown() const { return m_shown; }

signals:
    void changed();

private:
    Routine stay();

    QString m_text;
    bool m_shown = false;
    Routine m_stay;
};
