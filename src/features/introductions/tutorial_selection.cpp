/*
 * Opens the choice between tutorials, carries it out and reports each step to analytics. The
 * origin given to show() drives it all: it picks the analytics labels, decides whether a tap
 * outside closes the dialog, and goes to the tutorial manager when a guided match starts.
 */
#include "tutorial_selection.h"

#include "data/localization.h"
#include "data/main_tutorial_manager.h"
#include "data/service_url.h"
#include "kit/dialog_manager.h"
#include "kit/flight_targets.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "pages/web_view_dialog.h"

TutorialSelection::TutorialSelection()
    : BaseDialog("Introductions/TutorialSelectionView")
{
    showTime = 0.4;
    // Completes the outcome of show() on every way out, always with true, so a caller learns that
    // the dialog closed but not what was chosen.
    connect(this, &BaseDialog::closed, this, [this] { m_closed.complete(true); });
}

Outcome<bool> TutorialSelection::show(Game& game, const Origin& origin)
{
    auto* dialog = game.the<DialogManager>().spawn<TutorialSelection>(
        DialogShowOption::OnTop, [&](TutorialSelection& made) { made.m_origin = origin; });
    // Must follow the spawn, because the report reads the origin that the callback above has set.
    dialog->reportOpening();
    return dialog->m_closed.outcome();
}

QQuickItem* TutorialSelection::menuButton() const
{
    return the<FlightTargets>().of("menu");
}

void TutorialSelection::stepByStepOnClick()
{
    reportChoice("StepByStep");
    // The manager gets the origin before the dialog closes and the scene changes, while it is
    // still at hand.
    the<MainTutorialManager>().inGameTutorialState(m_origin.tournamentType, m_origin.level);
    close();
    the<Loading>().loadScene("Tutorial_New");
}

bool TutorialSelection::offersPractice() const
{
    return the<Loading>().sceneName() == "Menu" && !the<MainTutorialManager>().isRunning();
}

void TutorialSelection::practiceOnClick()
{
    reportChoice("Practice");
    close();
    the<Loading>().loadScene("NewTutorial");
}

void TutorialSelection::videoOnClick()
{
    reportChoice("Video");
    const QString address = the<LocalizationManager>().getValue("tutorial_page_url");
    // Unlike the other two choices this doesn't close the dialog, so the player can still pick
    // another one after the video.
    WebViewDialog::show(game(), prepareServiceURL(game(), address).toString(), "tutorial_video_player_title");
}

void TutorialSelection::dismiss()
{
    the<Analytics>().desingEvent(
        QString("Onboarding:TutorialSelection:%1:Selected:Close").arg(m_origin.automatic ? "Auto" : "Manual"));
    close();
}

void TutorialSelection::blackBGCloseButtonOnClick()
{
    if (!m_origin.automatic) dismiss();
}

// ---- analytics

void TutorialSelection::report(const QString& event) const
{
    // A video chosen in a dialog that opened by itself, with no new tutorial active, gives
    // "Onboarding:Main:TutorialSelection:Auto:Selected:Video".
    const QString label = the<MainTutorialManager>().isNewTutorialActive() ? "Onboarding:" : "Onboarding:Main:";
    the<Analytics>().desingEvent(label + "TutorialSelection:" + event);
}

void TutorialSelection::reportChoice(const QString& choice) const
{
    report((m_origin.automatic ? "Auto:Selected:" : "Manual:Selected:") + choice);
}

void TutorialSelection::reportOpening() const
{
    // Any type but Tutorial means that the player came from a match, where level is a real level
    // or id and must not be compared with the two constants. An automatic opening there sends no
    // report.
    if (m_origin.tournamentType != TournamentType::Tutorial) {
        if (!m_origin.automatic) report("Manual:Opened:InGameMenu");
    } else if (m_origin.level == fromMenu) {
        report("Manual:Opened:TopHomeButton");
    } else if (m_origin.level == fromSettings) {
        report("Manual:Opened:Options");
    }
}
