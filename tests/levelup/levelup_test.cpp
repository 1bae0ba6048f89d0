#include "data/database.h"
#include "data/levels.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "levelup/level_up_controller.h"
#include "levelup/level_up_dialog.h"
#include "pages/dialog_rate.h"
#include "server/core/levels.h"
#include "support/message.h"
#include "support/online_stage.h"

#include <QTest>

class LevelupTest : public QObject {
    Q_OBJECT

private slots:
    void someLevelsWishForARating()
    {
        const struct {
            int stars, level;
            bool wished;
        } cases[] = { { 0, 2, false }, { 0, 3, true }, { 4, 9, false }, { 4, 10, true }, { 5, 10, false } };
        for (const auto& it : cases) {
            Stage stage;
            auto& dialogs = stage.game.the<DialogManager>();
            stage.game.the<Preferences>().set("Rated", it.stars);
            stage.game.the<LevelUpController>().onLevelRewardCollected(it.level);
            stage.pass(1);
            QVERIFY(!dialogs.opened<DialogRate>()); // it is only a wish

            DialogRate::showIfWanted(stage.game);
            QCOMPARE(dialogs.opened<DialogRate>() != nullptr, it.wished);
        }
    }

    void aLevelWithoutGemsIsLeftLikeAnyOther()
    {
        OnlineStage stage;
        stage.signIn();
        stage.server->record(stage.game.the<UserData>().userID()).change("exp", expFor(2));
        stage.game.the<Database>().init<Levels>(message("{'levels': [{'exp': 40, 'reward': 0}]}"));
        auto& dialogs = stage.game.the<DialogManager>();
        dialogs.spawn<LevelUpDialog>(DialogShowOption::OnTop, [](LevelUpDialog& dialog) { dialog.newLevel = 2; })->collect();
        QVERIFY(stage.passUntil([&] { return stage.game.the<LevelUpController>().collectedLevel() == 2; }));
        stage.pass(1);
        QVERIFY(!dialogs.hasAny());
    }
};

QTEST_MAIN(LevelupTest)
#include "levelup_test.moc"
