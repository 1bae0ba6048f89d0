#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "levelup/level_up_controller.h"
#include "pages/dialog_rate.h"
#include "support/stage.h"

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
};

QTEST_MAIN(LevelupTest)
#include "levelup_test.moc"
