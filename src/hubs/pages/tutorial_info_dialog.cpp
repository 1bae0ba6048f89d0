/*
 * Fills a tutorial dialog and then reveals its sections one by one, keeping input locked until the
 * last step has had its time.
 */
#include "tutorial_info_dialog.h"

#include "engine/preferences.h"
#include "kit/studio_dialog_manager.h"

TutorialInfoDialog::TutorialInfoDialog()
    : StudioDialog("Pages/TutorialInfoView")
{
}

Outcome<bool> TutorialInfoDialog::show(
    Game& game, const QString& title, const std::vector<TutorialSection>& sections, const QString& tutorialKey)
{
    return game.the<StudioDialogManager>().showDialog<TutorialInfoDialog>({}, [=](TutorialInfoDialog& dialog) {
        dialog.m_title = title;
        for (const auto& [picture, text, duration] : sections)
            dialog.m_sections << QVariantMap { { "picture", picture }, { "text", text }, { "duration", duration } };
        dialog.reveal(sections, tutorialKey);
    });
}

Routine TutorialInfoDialog::reveal(std::vector<TutorialSection> sections, QString tutorialKey)
{
    // Set before the first wait, so the tutorial counts as shown even if the dialog goes away
    // halfway.
    the<Preferences>().set(tutorialKey, 1);
    lockInput(true);
    co_await seconds(showTime);
    // With two sections `m_revealed` therefore ends at 3, and the button gets the default 0.3
    // seconds.
    sections.emplace_back(); // the button
    for (const TutorialSection& section : sections) {
        ++m_revealed;
        emit changed();
        co_await seconds(section.duration);
    }
    lockInput(false);
    m_closable = true;
    emit changed();
}
