/*
 * Registers the texts and highlights of two screen tours, and starts the battle pass tour when its
 * panel opens. The dialog signal starts a routine that waits for a quiet moment, checks that the
 * panel is still in front and runs the tour. A stored preference ends this for good, but is
 * written only after the tour was completed.
 */
#include "screen_introductions.h"

#include "data/network_time.h"
#include "engine/input_blocker.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/view_url.h"
#include "pages/info_dialog.h"
#include "tutorials/introductions.h"

static const QString battlePassIntroduced = "battle_pass_introduced";

ScreenIntroductions::ScreenIntroductions(Game& game)
    : Component(game)
{
    auto& introductions = the<Introductions>();
    introductions.add("battle pass",
        { { .text = "battlepass_tutorial_01", .button = "new_tutorial_db_fine", .light = "battlePass > season time" },
            { .text = "battlepass_tutorial_02",
                .button = "new_tutorial_db_fine",
                .light = "battlePass > season progress",
                .pulsing = { "battlePass > season currency" } } });
    introductions.add("board overview",
        { { .text = "snake_and_ladder_tutorial_01", .button = "new_tutorial_db_next", .light = "board event > flag" },
            { .text = "snake_and_ladder_tutorial_02",
                .button = "new_tutorial_db_fine",
                .light = "board event > board + board event > pages" } });

    connect(&the<DialogManager>(), &DialogManager::dialogOpened, this, [this](BaseDialog* dialog) {
        if (dialog->view() != viewUrl("Pass/PassView") || the<Preferences>().has(battlePassIntroduced)) return;
        m_battlePass = dialog;
        m_introducing = introduceBattlePass();
    });
}

/** Once the panel has come to rest: it shows the whole season first, or the tiers that were gained. */
Routine ScreenIntroductions::introduceBattlePass()
{
    // Other dialogs may open or the panel may go away during these waits, so its state is checked
    // afterwards and not before.
    co_await seconds(1);
    co_await until([this] { return !the<InputBlocker>().blocked(); });
    if (!m_battlePass || !m_battlePass->isTop()) co_return;
    const QDateTime end = m_battlePass->property("endTime").toDateTime();
    // With 29 seconds left the tour is skipped, with 30 it runs. An invalid end time counts as 0
    // seconds and skips it too. Nothing is stored, so the next opening tries again.
    if (the<NetworkTime>().now().secsTo(end) < 30) co_return;
    const Outcome<bool> told = the<Introductions>().introduce("battle pass");
    // A tour that did not succeed leaves the preference unset and the info dialog closed.
    if (!co_await told) co_return;
    the<Preferences>().set(battlePassIntroduced, 1);
    InfoDialog::show(game(), GameplayInfoType::BattlePass);
}
