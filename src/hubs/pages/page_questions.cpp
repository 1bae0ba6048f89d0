#include "page_questions.h"

#include "engine/clock.h"

static constexpr double breath = 1; // seconds; a page that asks again sooner gives no time to leave it
static constexpr int belongTogether = 2; // "Delete it?" "Deleted."
static constexpr int longest = 500; // letters

DialogMessage* PageQuestions::ask(
    BaseDialog* page, const QUrl& site, const QString& question, QStringList buttons, const QVariant& typed)
{
    m_inARow = clock().realTime() - m_answered < breath ? m_inARow + 1 : 1;
    if (m_inARow > belongTogether) buttons << "exit";
    auto* box = DialogMessage::show(game(),
        { .buttons = buttons,
            .title = site.host(),
            .destructive = int(buttons.indexOf("exit")),
            .quote = question.left(longest),
            .typed = typed });
    connect(page, &BaseDialog::closed, box, &BaseDialog::close);
    connect(box, &DialogMessage::finished, page, [this, page, box](int pressed) {
        m_answered = clock().realTime();
        if (box->buttons.value(pressed) == "exit") page->close();
    });
    return box;
}
