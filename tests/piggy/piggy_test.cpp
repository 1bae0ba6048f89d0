/*
 * Checks how the piggy's gems, state, daily alert and menu banner follow from the offer and the
 * player's data. A case sets the clock, then the offer, then the player's data, and reads the
 * result; the order matters, since a new offer drops the player's data that came before it. Every
 * stage is fresh, so no state is shared between cases.
 */
#include "data/network_time.h"
#include "menu/menu_banners_controller.h"
#include "piggy/install_piggy.h"
#include "piggy/piggy_service.h"
#include "support/stage.h"

#include <QTest>

class PiggyTest : public QObject {
    Q_OBJECT

    static constexpr qint64 now = 1'800'000'000'000;

private slots:
    void itsStateFollowsFromItsTerms()
    {
        using enum PiggyService::PiggyState;
        const struct {
            int capacity, level;
            qint64 start;
            std::optional<qint64> finish;
            int told, gems;
            PiggyService::PiggyState state;
        } cases[] = {
            { 100, 1, 0, {}, 3, 10, Normal },
            { 100, 1, 0, {}, 500, 100, Filled },
            { 0, 1, 0, {}, 500, 10, Normal },
            { 100, 1, now + 1, now + 9, 50, 50, Rest },
            { 100, 1, 0, now, 100, 100, Filled_And_Rest },
            { 100, 5, 0, now + 1, 100, 100, Rest },
        };
        for (const auto& it : cases) {
            Stage stage;
            stage.game.the<NetworkTime>().updateTime(now);
            auto& piggy = stage.game.the<PiggyService>();
            piggy.setServiceData(PiggyOffer { 1, "", 10, it.capacity, 50, it.level, it.start, it.finish });
            piggy.setUserData(UserPiggyData { it.told });
            QCOMPARE(piggy.gems(), it.gems);
            QCOMPARE(piggy.state(), it.state);
        }
    }

    void aFullOneAlertsOnceADay()
    {
        Stage stage;
        auto& time = stage.game.the<NetworkTime>();
        auto& piggy = stage.game.the<PiggyService>();
        time.updateTime(now);
        piggy.setServiceData(PiggyOffer { 1, "", 10, 100, 50, 1, 0, {} });
        piggy.setUserData(UserPiggyData { 100 });
        QVERIFY(piggy.mustShowFullAlert());
        piggy.updateFullAlertTime();
        time.updateTime(now + 86400'000);
        // Exactly a day, 86'400'000 ms, isn't enough yet; the alert is due one millisecond later.
        QVERIFY(!piggy.mustShowFullAlert());
        time.updateTime(now + 86400'001);
        QVERIFY(piggy.mustShowFullAlert());
    }

    void aSoldOneIsntOfferedAgain()
    {
        Stage stage;
        // Installed before the banners get their data, so that the piggy can have its say in which
        // of them are shown.
        installPiggy(stage.game);
        stage.game.the<NetworkTime>().updateTime(now);
        auto& banners = stage.game.the<MenuBannersController>();
        banners.setData({ { 1, "Piggy" } });
        auto& piggy = stage.game.the<PiggyService>();
        piggy.setServiceData(PiggyOffer { 1, "", 10, 100, 50, 1, 0, now + 1000 });
        piggy.setUserData(UserPiggyData { 100 });
        QCOMPARE(banners.featureBanners().size(), 1u);
        // The second value marks the piggy as sold. The banner goes although the gems are still
        // full and the time hasn't run out.
        piggy.setUserData(UserPiggyData { 100, true });
        QCOMPARE(banners.featureBanners().size(), 0u);

        // The 100 gems told here are forgotten with the offer that follows, so neither the banner
        // nor the passed minimum may come from the player before.
        piggy.setUserData(UserPiggyData { 100 });
        piggy.setServiceData(PiggyOffer { 1, "", 10, 100, 50, 1, 0, now + 1000 }); // the next player's login
        QCOMPARE(banners.featureBanners().size(), 0u);
        QVERIFY(!piggy.minimumPassed());
    }
};

QTEST_MAIN(PiggyTest)
#include "piggy_test.moc"
