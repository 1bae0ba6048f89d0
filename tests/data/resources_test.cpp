#include "data/avatar_manager.h"
#include "data/database.h"
#include "data/network_time.h"
#include "data/resource_holdings.h"
#include "data/resource_manager.h"
#include "data/reward_conversion.h"
#include "support/stage.h"
#include "wire/json.h"

#include <QJsonDocument>
#include <QTest>

/** A player who has just logged in and holds nothing yet. What the holders tell is noted: "0>10". */
class Player : public Stage {
public:
    Player()
    {
        game.the<NetworkTime>().updateTime(start);
        database.init<ResourceManager>(json(R"({"resources": [
            {"id": 1, "title": "gem", "type": 0, "category": 0},
            {"id": 2, "title": "ticket", "type": 0, "category": 0},
            {"id": 3, "title": "goldenTicket", "type": 1, "category": 0},
            {"id": 4, "title": "snakeAndLadderToken", "type": 2, "category": 0},
            {"id": 5, "title": "diceCover", "type": 3, "category": 2},
            {"id": 6, "title": "avatar", "type": 3, "category": 3},
            {"id": 7, "title": "rubyChest", "type": "numeric", "category": "chest"},
            {"id": 8, "title": "confetti", "type": 0, "category": 0},
            {"id": 9, "title": "a kind of the future", "type": 9, "category": 0},
            {"id": 10, "title": "emeraldChest", "type": 0, "category": 1}
        ]})"));
        database.init<AvatarManager>(json(R"({"avatars": [
            {"id": 7, "type": "Accessory", "no": 3}, {"id": 8, "type": "Complete", "no": 3},
            {"id": 0, "type": "Accessory", "no": 4}
        ]})"));
        holdings.initialize();

        note(holdings.gem, &NumericUserResource::amountChanged);
        note(holdings.snakeAndLadderToken, &MixedUserResource::amountChanged);
        note(holdings.goldenTicket, &TimelyUserResource::expireDateChanged);
    }

    static ServerObjectMap json(const QByteArray& text) { return std::get<ServerObjectMap>(*fromJsonText(text)); }

    std::vector<ResourceChange> rewards(const QByteArray& text) const { return resources.newChanges(json(text)); }
    ResourceChange change(const QString& title, int value) const
    {
        return ResourceChange::of(*resources.getResource(title), value);
    }
    void tell(const QByteArray& records)
    {
        holdings.initializeUser(readEach<UserResourceDTO>(json(records), "user_resources"));
    }

    static constexpr qint64 start = 1'700'000'000'000;
    Database& database = game.the<Database>();
    const ResourceManager& resources = database.get<ResourceManager>();
    UserResourceManager& holdings = game.the<UserResourceManager>();
    QStringList told;

private:
    static QString text(int amount) { return QString::number(amount); }
    static QString text(const QDateTime& date)
    {
        return date.isValid() ? QString::number((date.toMSecsSinceEpoch() - start) / 1000) : "none";
    }
    template <class Holder, class Signal> void note(Holder* holder, Signal signal)
    {
        QObject::connect(
            holder, signal, [this](const auto& before, const auto& now) { told << text(before) + ">" + text(now); });
    }
};

static QString list(const std::vector<ResourceChange>& changes)
{
    QStringList texts;
    for (const ResourceChange& change : changes) {
        const bool isEmpty = !change.amount && !change.duration && !change.collectableId;
        texts << change.resource.name + (isEmpty ? " ?" : " " + QString::number(change.value()));
    }
    return texts.join(", ");
}

class ResourcesTest : public QObject {
    Q_OBJECT

private slots:
    void changesMerge();
    void holdersChange_data();
    void holdersChange();
    void mixedAmountLapses();
    void grantsCountOnce();
    void rewardsConvert_data();
    void rewardsConvert();
    void malformedRecordsAreSkipped();
    void whatIsNothingIsNotGiven();
    void whatALaterServerGivesHasAPicture();
};

void ResourcesTest::changesMerge()
{
    const Player player;
    std::vector<ResourceChange> changes;
    const auto add = [&](const char* title, int value) { changes.push_back(player.change(title, value)); };
    for (int amount : { 50, 20 })
        add("gem", amount);
    for (int cover : { 12, 14, 12 })
        add("diceCover", cover);
    for (int seconds : { 3600, 1800 })
        add("goldenTicket", seconds);
    for (int amount : { 1, 2 })
        add("snakeAndLadderToken", amount);
    for (int amount : { 2'000'000'000, 2'000'000'000 })
        add("ticket", amount);
    for (const char* noHolding : { "RealtimeTicket", "BattlePassCurrency", "RealtimeTicket" })
        changes.push_back(*player.resources.newChange(noHolding, 5));
    QCOMPARE(list(ResourceChange::mergeResources(changes)),
        "gem 70, diceCover 12, diceCover 14, goldenTicket 5400, snakeAndLadderToken 1, ticket 2147483647, "
        "RealtimeTicket 10, BattlePassCurrency 5");

    changes.push_back({ *player.resources.getResource("gem"), {}, {}, {} });
    QCOMPARE(list(ResourceChange::mergeResources(changes)).section(',', 0, 0), "gem ?");
}

void ResourcesTest::holdersChange_data()
{
    QTest::addColumn<QString>("title");
    QTest::addColumn<int>("amount");
    QTest::addColumn<int>("expiresIn");
    QTest::addColumn<QList<int>>("changes");
    QTest::addColumn<QString>("told");

    const QString gem = "gem", ticket = "goldenTicket", token = "snakeAndLadderToken";
    QTest::newRow("an amount is spent, never below zero") << gem << 10 << 0 << QList { -15, -10, 0, 5 } << "0>10 10>0 0>5";
    QTest::newRow("a debt is kept") << gem << -5 << 0 << QList { 3, 6 } << "0>-5 -5>1";
    QTest::newRow("an amount doesn't wrap around")
        << gem << 2147483646 << 0 << QList { 9, 9 } << "0>2147483646 2147483646>2147483647";
    QTest::newRow("a running ticket is prolonged") << ticket << 0 << 3600 << QList { 3600 } << "none>3600 3600>7200";
    QTest::newRow("an expired ticket starts anew") << ticket << 0 << -86400 << QList { 60 } << "none>60";
    QTest::newRow("tokens add up while they last") << token << 3 << 36000 << QList { 2 } << "0>3 3>5";
    QTest::newRow("lapsed tokens are gone") << token << 3 << -1 << QList { 2 } << "0>2";
}

void ResourcesTest::holdersChange()
{
    QFETCH(QString, title);
    QFETCH(int, amount);
    QFETCH(int, expiresIn);
    QFETCH(QList<int>, changes);
    QFETCH(QString, told);

    Player player;
    const int id = player.resources.getResource(title)->id;
    player.holdings.initializeUser({ { id, amount, Player::start + expiresIn * 1000, {} } });
    for (int change : changes)
        player.holdings.applyResourceList({ player.change(title, change) });
    QCOMPARE(player.told.join(' '), told);
}

void ResourcesTest::mixedAmountLapses()
{
    Player player;
    const auto* token = player.holdings.snakeAndLadderToken;
    const auto give
        = [&](int amount) { player.holdings.applyResourceList({ player.change("snakeAndLadderToken", amount) }); };
    player.tell(R"({"user_resources": [{"resource_id": 4, "amount": 9}]})");
    QCOMPARE(token->amount(), 0); // without a date they have lapsed

    QList<int> seen;
    connect(token, &MixedUserResource::amountChanged, this, [&] { seen << token->amount(); });
    give(2);
    player.game.clock().sleep(40 * 3600);
    give(3);
    QVERIFY(!player.holdings.snakeAndLadderToken->tryAddValue(6));
    QVERIFY(player.holdings.snakeAndLadderToken->tryAddValue(1));
    QCOMPARE(seen, QList({ 2, 5, 4 }));
    player.game.clock().sleep(8 * 3600); // the later tokens didn't prolong it
    QCOMPARE(token->amount(), 0);
}

/** While a reward is shown, the server tells of holdings that contain it already. */
void ResourcesTest::grantsCountOnce()
{
    Player player;
    UserResourceManager& holdings = player.holdings;
    const auto confetti = [&] { return qobject_cast<NumericUserResource*>(holdings.holder(8))->amount(); };
    player.tell(R"({"user_resources": [{"resource_id": 1, "amount": 100}, {"resource_id": 2, "amount": 4},
                                       {"resource_id": 5, "amount": 1, "collectable_id": 12}]})");
    const ResourceGrant grant
        = holdings.grant(player.rewards(R"({"gem": 50, "ticket": 2, "diceCover": 14, "confetti": 3})"));
    player.tell(R"({"user_resources": [{"resource_id": 1, "amount": 150},
                                       {"resource_id": 5, "amount": 1, "collectable_id": 12}]})");
    QCOMPARE(holdings.ticket->amount(), 4); // not told of: it stays
    QVERIFY(!holdings.diceCover->hasCollectable(14));
    holdings.applyGrant(grant);
    QCOMPARE(holdings.gem->amount(), 150);
    QCOMPARE(holdings.ticket->amount(), 6);
    QVERIFY(holdings.diceCover->hasCollectable(12) && holdings.diceCover->hasCollectable(14));
    QCOMPARE(confetti(), 3); // no holder is predefined for it

    // The connection was lost, and the next login brings everything.
    const ResourceGrant late = holdings.grant(player.rewards(R"({"gem": 50, "confetti": 3})"));
    holdings.initialize();
    player.tell(R"({"user_resources": [{"resource_id": 8, "amount": 6}]})");
    holdings.applyGrant(late);
    QCOMPARE(holdings.gem->amount(), 0);
    QCOMPARE(confetti(), 6);

    std::vector<ResourceChange> changes = player.rewards(R"({"RealtimeTicket": 3, "gem": 1, "ticket": 1})");
    QCOMPARE(changes.size(), 3);
    changes.insert(changes.begin() + 2, ResourceChange());
    holdings.applyResourceList(changes);
    QCOMPARE(holdings.gem->amount(), 1);
    QCOMPARE(holdings.ticket->amount(), 0); // a change of nothing ends the list
}

void ResourcesTest::rewardsConvert_data()
{
    QTest::addColumn<QString>("type");
    QTest::addColumn<int>("amount");
    QTest::addColumn<QString>("reward"); // type, id and amount
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("change");

    const auto row = [](const char* type, int amount, const char* reward, const char* name, const char* change) {
        QTest::addRow("%s %d", type, amount) << type << amount << reward << name << change;
    };
    row("gem", 50, "gem_-1 50", "50", "gem 50");
    row("golden_ticket", 3600, "golden_ticket_-1 3600", "3600", "goldenTicket 3600");
    row("ticket", 2, "tournamentTicket_-1 2", "2", "ticket 2");
    row("tournamentTicket", 2, "tournamentTicket_-1 2", "2", "ticket 2");
    row("snakeAndLadderToken", 4, "snakeAndLadderToken_-1 4", "4", "snakeAndLadderToken 4");
    row("chest", 3, "chest_3 1", "chest3", "rubyChest 1");
    row("chest3", 2, "chest_3 2", "chest3", "rubyChest 2");
    row("chest4", 2, "chest_4 2", "chest4", "");
    row("wheel", 4, "wheel_4 4", "4", "");
    row("wheel7", 1, "wheel_7 1", "1", "");
    row("DiceCover", 12, "DiceCover_12 12", "cover_12", "diceCover 12");
    row("DiceMaster", 3, "DiceMaster_-1 3", "master_3", ""); // not in this catalogue
    row("Complete", 3, "Complete_3 3", "3", "avatar 8");
    row("Accessory", 3, "Accessory_-1 3", "", "avatar 7");
    row("Accessory", 4, "Accessory_-1 4", "", "avatar 0"); // parts are counted from 0
    row("Accessory", 99, "Accessory_-1 99", "", ""); // no such part
    row("RealtimeTicket", 1, "RealtimeTicket_-1 1", "1", "RealtimeTicket 1");
    row("Gem", 1, "", "", "");
    row("chestnut", 1, "", "", "");
}

void ResourcesTest::rewardsConvert()
{
    QFETCH(QString, type);
    QFETCH(int, amount);
    QFETCH(QString, reward);
    QFETCH(QString, name);
    QFETCH(QString, change);

    const Player player;
    const auto parsed = RewardData::newFrom(type, amount);
    QCOMPARE(parsed ? parsed->getUniqueIdentifier() + " " + QString::number(parsed->amount) : QString(), reward);
    if (!parsed) return;
    QCOMPARE(parsed->name(), name);
    const auto converted = toChange(*parsed, player.database);
    QCOMPARE(converted ? list({ *converted }) : QString(), change);
    if (converted) QCOMPARE(toReward(*converted, player.database), *parsed);
}

void ResourcesTest::malformedRecordsAreSkipped()
{
    Player player;
    QCOMPARE(list(player.rewards(R"({"gem": 50, "Gem": 1, "gold": 1, "ticket": "many", "goldenTicket": 9000000000,
                                     "snakeAndLadderToken": 1, "diceCover": 12})")),
        "gem 50, diceCover 12");
    QCOMPARE(player.resources.newChange(Player::json(R"({"ticket": 2, "gem": 5})"))->resource.name, "ticket");
    QVERIFY(!player.resources.newChange(Player::json(R"({"snakeAndLadderToken": 1, "gem": 5})")));
    QVERIFY(!player.resources.newChange(Player::json("{}")));
    QVERIFY(!player.database.init<ResourceManager>(Player::json("{}"))); // the catalogue stays

    player.tell(R"({"user_resources": [{"resource_id": 1, "amount": 7}, {"resource_id": 1, "amount": 9000000000},
        {"resource_id": 1, "amount": "8"}, {"amount": 9}, {"resource_id": 77, "amount": 9}, 5, {"resource_id": 5, "amount": 1},
        {"resource_id": 3, "expire_date": 9223372036854775807}, {"resource_id": 2, "amount": 3}]})");
    player.holdings.applyResourceList({ player.change("goldenTicket", 60) });
    QCOMPARE(player.holdings.gem->amount(), 7);
    QCOMPARE(player.holdings.ticket->amount(), 3);
    QVERIFY(player.holdings.goldenTicket->isActive());

    const ServerObjectMap records = Player::json(R"({"rewards": [{"type": "gem", "amount": 5}, {"type": "gold", "amount": 5},
        {"type": "gem"}, {"amount": 5}, {"type": 3, "amount": 5}, "gem", {"type": "gem", "amount": 1e99},
        {"type": "chest", "amount": 1}]})");
    const std::vector<RewardData> expected { { RewardType::gem, 5 }, { RewardType::chest, 1, 1 } };
    QCOMPARE(RewardData::initRewards(*read<ServerObjectArray>(records, "rewards")), expected);
    QCOMPARE(RewardData::newList(Player::json(R"({"chest1": 1, "gem": 5.7, "gold": 5, "exp": "5", "wheel": 1e99})")),
        (std::vector<RewardData> { { RewardType::chest, 1, 1 }, { RewardType::gem, 5 } }));
}

void ResourcesTest::whatIsNothingIsNotGiven()
{
    Player player;
    QCOMPARE(list(player.rewards(R"({"gem": 0, "ticket": -3, "goldenTicket": 0, "diceCover": 0, "avatar": -1,
        "RealtimeTicket": 0, "rubyChest": 1})")),
        "ticket -3, rubyChest 1");
    player.tell(R"({"user_resources": [{"resource_id": 5, "amount": 1, "collectable_id": 0},
        {"resource_id": 5, "amount": 1, "collectable_id": 12}, {"resource_id": 6, "amount": 1, "collectable_id": 0}]})");
    QVERIFY(!player.holdings.diceCover->hasCollectable(0) && player.holdings.diceCover->hasCollectable(12));
    QVERIFY(player.holdings.avatar->hasCollectable(0));
}

void ResourcesTest::whatALaterServerGivesHasAPicture()
{
    const Player player;
    QStringList pictures;
    for (const ResourceChange& change : player.rewards(R"({"gem": 1, "confetti": 3, "emeraldChest": 1, "diceCover": 2})"))
        pictures << change.icon();
    QCOMPARE(pictures, QStringList({ "gem", "gift", "chest_gold", "" }));
}

QTEST_GUILESS_MAIN(ResourcesTest)
#include "resources_test.moc"
