#include "support/view_stage.h"

#include "data/database.h"
#include "data/resource_holdings.h"
#include "data/resource_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/menu_currency_animation.h"
#include "rewards/reward_card.h"
#include "support/message.h"

#include <QQuickItem>
#include <QSignalSpy>
#include <QTest>

using Screen = DialogShowReward;

namespace {

/** A game that knows its resources, and what it tells analytics. */
class Rewards : public Stage {
public:
    Rewards()
    {
        game.keep<AnalyticsService>(std::make_unique<Events>(events));
        logIn(0);
    }

    void logIn(int gems)
    {
        initResources(game);
        holdings.initialize();
        holdings.initializeUser({ { 1, gems, {}, {} } });
    }
    static void initResources(Game& game)
    {
        game.the<Database>().init<ResourceManager>(message(
            "{'resources': [{'id': 1, 'title': 'gem', 'type': 0, 'category': 0}, {'id': 2, 'title': 'ticket', 'type': 0, "
            "'category': 0}, {'id': 3, 'title': 'goldChest', 'type': 0, 'category': 1}, {'id': 4, 'title': 'master', "
            "'type': 3, 'category': 4}, {'id': 5, 'title': 'avatar', 'type': 3, 'category': 3}]}"));
    }
    ResourceChange reward(const QString& title, int value)
    {
        return game.the<Database>().get<ResourceManager>().newChange(title, value).value();
    }
    Screen* screen() { return game.the<DialogManager>().opened<Screen>(); }
    /** A player's tap, not too hasty. */
    void tap()
    {
        pass(1);
        screen()->onClicked();
        pass(0.1);
    }
    int gems() const { return holdings.gem->amount(); }

    QStringList events;
    UserResourceManager& holdings = game.the<UserResourceManager>();

private:
    struct Events : AnalyticsService {
        explicit Events(QStringList& events)
            : events(events)
        {
        }
        void design(const QString& event, std::optional<double> value) override
        {
            events << event + ' ' + QString::number(value.value_or(0));
        }
        void resource(Flow, const QString& currency, int amount, const QString& type, const QString& id) override
        {
            events << QStringList { currency, QString::number(amount), type, id }.join(' ');
        }
        QStringList& events;
    };
};

}

class RewardsTest : public QObject {
    Q_OBJECT

private slots:
    void oneCardATap();
    void whatWasCollectedGoesHomeByItself();
    void eachRewardAppearsOnce();
    void showingsWaitForEachOther();
    void oneThatWaitsHoldsNobodyBack();
    void nothingOpensAfterAReload();
    void eachMasterIsItself();
    void noCardIsEmpty();
    void holdingsAreRightWhateverHappens_data();
    void holdingsAreRightWhateverHappens();
    void everyFlightEnds();
};

void RewardsTest::oneCardATap()
{
    Rewards stage;
    const std::vector rewards { stage.reward("gem", 20), stage.reward("goldChest", 2), stage.reward("gem", 30) };
    const auto shown = Screen::show(stage.game, rewards, ResourceSource::Shop, "pack");
    QCOMPARE(stage.screen()->count(), 2);
    QCOMPARE(stage.screen()->button(), "next");
    stage.pass(0.25);
    stage.screen()->onClicked(); // too early: nobody has seen it
    QCOMPARE(stage.screen()->index(), 0);

    stage.tap();
    QCOMPARE(stage.screen()->button(), "ok");
    QCOMPARE(stage.gems(), 0);
    QVERIFY(shown.open());
    stage.tap();
    QVERIFY(!stage.screen());
    QCOMPARE(shown.value(), true);
    QCOMPARE(stage.gems(), 50);
    QCOMPARE(stage.events, QStringList({ "gem 50 Shop pack", "Chest:Gain:Chest2 2", "chest 2 Shop pack" }));

    Screen::show(stage.game, { .rewards = rewards, .before = RewardContent::Seen });
    stage.pass(0.1);
    stage.screen()->onClicked();
    QCOMPARE(stage.screen()->index(), 1);
}

void RewardsTest::whatWasCollectedGoesHomeByItself()
{
    Rewards stage;
    NewDiceMaster told;
    told.id = 8;
    const std::vector rewards { stage.reward("gem", 20), stage.reward("ticket", 1), stage.reward("master", 8) };
    Screen::show(stage.game, { .rewards = rewards, .before = RewardContent::Collected, .master = told });
    stage.tap();
    QCOMPARE(stage.screen()->index(), 1);
    stage.pass(1);
    QCOMPARE(stage.screen()->index(), 1); // a tap hurries only the card that it is for
    stage.pass(30);
    QVERIFY(stage.screen()->masterPage()); // the collection wasn't seen yet
    stage.tap();

    Screen::show(stage.game, { .rewards = { stage.reward("gem", 1) }, .before = RewardContent::Seen });
    stage.pass(30);
    QVERIFY(stage.screen()); // nobody has taken it
    stage.tap();
    Screen::show(stage.game, { .rewards = { stage.reward("gem", 1) }, .before = RewardContent::Collected });
    stage.pass(3);
    QVERIFY(!stage.screen());
    QCOMPARE(stage.gems(), 22);
}

void RewardsTest::eachRewardAppearsOnce()
{
    ViewStage stage;
    Rewards::initResources(stage.game);
    QVERIFY(stage.show(inSource("src/client/kit/GameButton.sample.qml")));
    const ResourceChange gems = *stage.game.the<Database>().get<ResourceManager>().newChange("gem", 5);
    DialogMessage::show(stage.game, { .message = "bought" });
    Screen::show(stage.game, { .rewards = { gems, gems }, .packed = false }, DialogShowOption::ReplaceCurrent);
    stage.pass(0.2);
    QVERIFY(!stage.find("moment")); // the message is still closing
    stage.pass(0.2);
    const QPointer first = stage.find("moment");
    stage.pass(1);
    QVERIFY(first);
    stage.game.the<DialogManager>().opened<Screen>()->onClicked();
    stage.pass(0.1);
    QVERIFY(!first && stage.find("moment")); // an equal one is as much of a surprise
}

void RewardsTest::showingsWaitForEachOther()
{
    Rewards stage;
    QVERIFY(!Screen::show(stage.game, { .rewards = {} }).open());
    const auto first = Screen::show(stage.game, { .rewards = { stage.reward("gem", 1) } });
    const auto second = Screen::show(stage.game, { .rewards = { stage.reward("gem", 20) } });
    stage.tap();
    QVERIFY(!first.open() && second.open());
    QCOMPARE(stage.gems(), 1);
    stage.tap();
    QVERIFY(!second.open());
    QCOMPARE(stage.gems(), 21);
}

void RewardsTest::oneThatWaitsHoldsNobodyBack()
{
    Rewards stage;
    DialogMessage::show(stage.game, { .message = "bought" });
    const auto deferred
        = Screen::show(stage.game, { .rewards = { stage.reward("gem", 1) } }, DialogShowOption::ShowAfterAll);
    Screen::show(stage.game, { .rewards = { stage.reward("gem", 20) } });
    QVERIFY(stage.screen());
    stage.tap();
    QCOMPARE(stage.gems(), 20);
    QVERIFY(deferred.open() && !stage.screen());
    stage.game.the<DialogManager>().opened<DialogMessage>()->press(0);
    stage.tap();
    QCOMPARE(stage.gems(), 21);
}

void RewardsTest::nothingOpensAfterAReload()
{
    Rewards stage;
    Screen::show(stage.game, { .rewards = { stage.reward("gem", 1) } });
    const auto second = Screen::show(stage.game, { .rewards = { stage.reward("gem", 20) } });
    stage.game.the<DialogManager>().closeAll();
    stage.pass(1);
    QVERIFY(!stage.screen());
    QCOMPARE(second.value(), false);
    QCOMPARE(stage.gems(), 21);
}

void RewardsTest::eachMasterIsItself()
{
    Rewards stage;
    NewDiceMaster told;
    told.id = 8;
    Screen::show(stage.game, { .rewards = { stage.reward("master", 7), stage.reward("master", 8) }, .master = told });
    QVERIFY(!stage.screen()->masterPage());
    QCOMPARE(stage.screen()->card().value<RewardCard>().remoteNumber, 7);
    stage.tap();
    QCOMPARE(stage.screen()->masterPage()->masterId(), 8);
}

void RewardsTest::noCardIsEmpty()
{
    Rewards stage;
    const RewardData unknown[] = { {}, { RewardType::Accessory, 99 }, { RewardType::DiceCover, 0 } };
    std::vector<RewardCard> cards { RewardCard::of(stage.game, stage.reward("avatar", 99)) };
    for (const RewardData& reward : unknown)
        cards.push_back(RewardCard::of(stage.game, reward));
    for (const RewardCard& card : cards)
        QVERIFY(card.picture == "gift" && card.amount == 0);
}

void RewardsTest::holdingsAreRightWhateverHappens_data()
{
    QTest::addColumn<std::function<void(Rewards&)>>("happens");
    using Happens = std::function<void(Rewards&)>;
    QTest::newRow("nothing") << Happens([](Rewards& stage) {
        stage.tap();
        stage.tap();
    });
    QTest::newRow("the server tells the sum") << Happens([](Rewards& stage) {
        stage.holdings.initializeUser({ { 1, 30, {}, {} } });
        stage.tap();
        stage.tap();
    });
    QTest::newRow("a lost connection and a new login") << Happens([](Rewards& stage) {
        stage.game.the<DialogManager>().closeAll();
        stage.pass(0.1);
        stage.logIn(30);
    });
    QTest::newRow("another scene") << Happens([](Rewards& stage) {
        stage.game.the<DialogManager>().closeAll();
        stage.pass(0.6);
        stage.game.the<DialogManager>().closeAll();
    });
}

void RewardsTest::holdingsAreRightWhateverHappens()
{
    QFETCH(std::function<void(Rewards&)>, happens);
    Rewards stage;
    DialogMessage::show(stage.game, { .message = "bought" });
    const auto screen = Screen::show(stage.game, { .rewards = { stage.reward("gem", 10) } }, DialogShowOption::Queue);
    QVERIFY(!stage.screen());
    stage.game.the<DialogManager>().opened<DialogMessage>()->press(0);
    const auto other = Screen::show(stage.game, { .rewards = { stage.reward("gem", 20) } });
    happens(stage);
    stage.pass(1);
    QCOMPARE(stage.gems(), 30);
}

void RewardsTest::everyFlightEnds()
{
    ViewStage stage;
    Rewards::initResources(stage.game);
    const QTemporaryDir folder;
    QFile header(folder.filePath("Header.qml"));
    QVERIFY(header.open(QIODevice::WriteOnly));
    header.write("import QtQuick\nimport Brisundal.Kit\n"
                 "Row { Picture { name: 'gem'; FlightTarget { resource: 'gem' } }\n"
                 "Picture { name: 'ticket'; FlightTarget { resource: 'ticket' } }\n"
                 "Picture { visible: false; FlightTarget { resource: 'goldChest' } } }");
    header.close();
    QVERIFY(stage.show(header.fileName()));
    stage.game.the<Loading>().fadeOut();

    const auto& resources = stage.game.the<Database>().get<ResourceManager>();
    auto& flights = stage.game.the<MenuCurrencyAnimation>();
    QSignalSpy done(&flights, &MenuCurrencyAnimation::allAnimationsDone);
    const QSignalSpy landed(&flights, &MenuCurrencyAnimation::landed);
    QStringList seen;
    connect(&flights, &MenuCurrencyAnimation::underwayChanged, this, [&] {
        const QVariantMap underway = flights.underway();
        const QString now = underway["gem"].toString() + ' ' + underway["ticket"].toString();
        if (seen.isEmpty() || seen.last() != now) seen << now;
    });
    const auto claim = [&] {
        flights.invokeRewardClaimed({ *resources.newChange("gem", 6), *resources.newChange("goldChest", 1),
            *resources.newChange("ticket", 2), ResourceChange::of(*resources.getResource("gem"), 0) });
    };
    claim();
    stage.pass(4);
    QCOMPARE(seen, QStringList({ "6 2", "6 1", "6 0", "5 0", "4 0", "3 0", "2 0", "1 0", "0 0" }));
    QCOMPARE(done.size(), 1);
    QCOMPARE(landed.size(), 2); // nobody has seen the chest fly

    claim();
    stage.pass(1);
    stage.game.the<Loading>().sceneChanged(); // the counters go, and so do the icons
    QCOMPARE(seen.last(), "0 0");
    claim();
    stage.pass(4);
    QCOMPARE(done.size(), 2);
    QCOMPARE(stage.view.contentItem()->childItems().size(), 1);
}

QTEST_MAIN(RewardsTest)
#include "rewards_test.moc"
