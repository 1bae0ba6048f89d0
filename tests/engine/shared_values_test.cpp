#include "engine/shared_values.h"
#include "support/stage.h"

#include <QTest>

struct Loading : BoolVariable { };

struct Coins : IntVariable {
    Coins()
        : IntVariable(10, false)
    {
    }
};

class SharedValuesTest : public QObject {
    Q_OBJECT

private slots:
    void variablesTell();
    void listsTell();
    void handlersComeAndGoWhileRaised();
};

void SharedValuesTest::variablesTell()
{
    Stage stage;
    QList<int> told;
    auto& loading = stage.game.the<Loading>();
    loading.onValueChanged.subscribe(this, [&](bool value) { told.append(value); });
    loading.setValue(true);
    loading.setValue(true);
    loading.resetValueToDefault();
    QCOMPARE(told, QList<int>({ 1, 1, 0 }));

    told.clear();
    auto& coins = stage.game.the<Coins>();
    coins.onValueChanged.subscribe(this, [&](int value) { told.append(value); });
    coins.addValue(5);
    coins.addValue(0); // this one only tells on a change
    coins.subtractValue(20);
    coins.resetValueToDefault();
    coins.setValueFrom(IntVariable(7));
    QCOMPARE(told, QList<int>({ 15, -5, 10, 7 }));
}

void SharedValuesTest::listsTell()
{
    IntListAsset list;
    QList<QList<int>> told;
    list.onListChanged.subscribe(this, [&](const QList<int>& now) { told.append(now); });
    list.setList({ 1, 2 });
    list.add(3);
    list.insert(0, 0);
    list.replace(1, 7);
    QVERIFY(list.remove(7)); // silently
    QVERIFY(!list.remove(7));
    list.removeAt(0);
    list.clear();
    QCOMPARE(told, QList<QList<int>>({ { 1, 2 }, { 1, 2, 3 }, { 0, 1, 2, 3 }, { 0, 7, 2, 3 }, { 2, 3 }, {} }));
}

void SharedValuesTest::handlersComeAndGoWhileRaised()
{
    StringEvent event;
    QStringList log;
    const auto logAs = [&](const QString& name) { return [&log, name](const QString& value) { log.append(name + value); }; };
    QObject first, leaving, late;
    auto* dying = new QObject;
    event.subscribe(&first, [&](const QString&) {
        delete std::exchange(dying, nullptr);
        event.unsubscribe(&leaving);
        if (log.isEmpty()) event.subscribe(&late, logAs("late "));
    });
    event.subscribe(dying, logAs("dying "));
    event.subscribe(&leaving, logAs("leaving "));
    event.subscribe(this, logAs("last "));
    event.raise("1");
    event.raise("2");
    QCOMPARE(log, QStringList({ "last 1", "last 2", "late 2" }));
}

QTEST_GUILESS_MAIN(SharedValuesTest)
#include "shared_values_test.moc"
