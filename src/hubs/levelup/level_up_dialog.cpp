#include "level_up_dialog.h"

#include "data/server_variables.h"
#include "data/user_data.h"
#include "data/user_settings.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "level_up_controller.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "platform/attribution_tracker.h"

namespace {

struct PaidLevel {
    UserSetting collected;

    template <class Fields> void fields(Fields& field) { field(required("collected_level_reward"), collected); }
};

}

static void bookPaidLevel(Game& game, const PaidLevel& paid, const ServerObjectMap&)
{
    game.the<UserSettingsManager>().addOrUpdate(paid.collected);
    game.the<LevelUpController>().onLevelRewardCollected(paid.collected.value.toInt());
}

static const Command<PaidLevel> collectLevelReward {
    {
        .handler = "User",
        .name = "CollectLevelReward",
        .underHandler = true,
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .wait = Wait::Indicator,
        .pays = true,
    },
    bookPaidLevel,
};

LevelUpDialog::LevelUpDialog()
    : BaseDialog("Levelup/LevelUpView")
{
}

void LevelUpDialog::start()
{
    m_gems = the<LevelUpController>().rewardOf(newLevel);
    the<AudioManager>().play("Levelup");
    report();
    connect(this, &BaseDialog::closed, this, [this] { the<AudioManager>().play("SwishOut"); });
    connect(&the<HomeData>(), &HomeData::received, this, [this] {
        if (!isOpen() || the<LevelUpController>().collectedLevel() < newLevel) return;
        close(); // it was paid, and only the answer got lost
        if (newLevel >= the<UserData>().level()) emit the<LevelUpController>().leveledUp();
    });
}

void LevelUpDialog::report()
{
    the<Analytics>().changeLevelDimension(newLevel);
    the<Analytics>().levelUp(newLevel);
    if (the<ServerVariables>().getValue("attribution_log_level_at", 5) == newLevel)
        the<AttributionTracker>().logLevelEvent(newLevel);
}

Routine LevelUpDialog::askForReward()
{
    const auto answer = co_await ask(game(), collectLevelReward);
    if (answer) close(); // where no gems have taken its place
    if (!answer.refused()) co_return;
    DialogMessage::show(game(), { .message = "level_reward_refused", .title = "sorry" });
    the<HomeData>().request(); // the server may count other levels as paid
}
