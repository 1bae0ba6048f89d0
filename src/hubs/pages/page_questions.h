#pragma once

#include "kit/dialog_message.h"

/** What a page's script asks with `alert()`, `confirm()` and `prompt()`, in the game's own message box over the page. */
class PageQuestions : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    explicit PageQuestions(Game& game)
        : Component(game)
    {
    }
    static PageQuestions* create(QQmlEngine* engine, QJSEngine*) { return singleFor<PageQuestions>(engine); }

    /**
     * The box closes with the page, and names its site. When a page asks on and on, one more button leaves it. `typed` is
     * what stands in the line for an answer; without it there is none.
     */
    Q_INVOKABLE DialogMessage* ask(
        BaseDialog* page, const QUrl& site, const QString& question, QStringList buttons, const QVariant& typed = {});

private:
    int m_inARow = 0;
    double m_answered = 0;
};
