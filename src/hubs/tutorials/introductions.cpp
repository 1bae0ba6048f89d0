#include "introductions.h"

Outcome<bool> Introductions::introduce(const QString& occasion)
{
    m_telling.stop();
    m_told = {};
    const Outcome<bool> told = m_told.outcome();
    m_telling = tell(occasion);
    return told;
}

Routine Introductions::tell(QString occasion)
{
    Tour& tour = m_tours[occasion];
    for (; tour.next < tour.steps.size(); ++tour.next) {
        const Outcome<TutorialDialog::End> end = the<TutorialDialog>().startDialog(tour.steps[tour.next]);
        if (!co_await ended(end) || end.value() != TutorialDialog::Tapped) break;
    }
    m_told.complete(tour.next == tour.steps.size());
}
