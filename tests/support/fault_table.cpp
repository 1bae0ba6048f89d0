#include "fault_table.h"

#include "damage.h"
#include "data/database.h"
#include "data/resource_holdings.h"
#include "data/resource_manager.h"
#include "data/user_data.h"
#include "link/home_data.h"
#include "link/realtime_server_manager.h"
#include "link/service.h"
#include "seed.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "tournaments/tournaments_manager.h"
#include "warnings.h"

#include <set>

using Fault = QStringList LocalServer::Situations::*;

/** What a holder holds, in words. */
static QString heldIn(const UserResource* holder)
{
    if (const auto* set = qobject_cast<const CollectableUserResource*>(holder)) {
        QStringList ids;
        for (int id = 0; id < 10000; ++id)
            if (set->hasCollectable(id)) ids << QString::number(id);
        return ids.isEmpty() ? "0" : '{' + ids.join(' ') + '}';
    }
    if (const auto* timely = qobject_cast<const TimelyUserResource*>(holder)) return timely->isActive() ? "active" : "0";
    return holder ? holder->property("amount").toString() : "0";
}

/** Read without the game's holders, which are what is judged. */
static QString keptOf(const Resource& resource, Walk& walk)
{
    std::set<int> collected;
    for (const ServerObjectMap& entry : walk.record().holdings().maps()) {
        const auto held = read<UserResourceDTO>(entry);
        if (!held || held->resourceId != resource.id) continue;
        if (held->collectableId)
            collected.insert(*held->collectableId);
        else if (held->expireDate && *held->expireDate <= walk.server().now())
            return "0";
        else
            return resource.type == ResourceType::timely ? "active" : QString::number(held->amount.value_or(0));
    }
    QStringList ids;
    for (int id : collected)
        ids << QString::number(id);
    return ids.isEmpty() ? "0" : '{' + ids.join(' ') + '}';
}

void compareHoldings(Walk& walk, Walk::Line line)
{
    for (const Resource& resource : walk.the<Database>().get<ResourceManager>().resources) {
        const UserResource* holder = walk.the<UserResourceManager>().holder(resource.id);
        const bool isWonOnly
            = resource.type == ResourceType::collectable && qobject_cast<const NumericUserResource*>(holder);
        if (isWonOnly) continue; // a prize that is sent by post: the game never asks which one it was
        const QString held = heldIn(holder);
        const QString kept = keptOf(resource, walk);
        walk.check(held == kept, QString("The game holds %1 of %2, the server %3").arg(held, resource.name, kept), line);
    }
}

/** Or the player would pay for a free game, or be refused one that the game calls free. */
static void compareFreeEntrances(Walk& walk, Walk::Line line)
{
    for (const TournamentController* it : walk.the<TournamentsManager>().getAllControllers()) {
        const auto tournament = TournamentSchedule(walk.server()).find(it->data().id);
        walk.check(tournament.has_value(), "The server doesn't know " + it->data().identifier, line);
        const qint64 kept = TournamentField(walk.server(), *tournament).lastFreePlay(walk.record().id());
        const bool isSame = std::abs(it->data().lastFreePlay - kept) < 60'000;
        walk.check(isSame, "The server knows of another last free game in " + it->data().identifier, line);
    }
}

/** Or the menu, to which the game may still be on its way. */
static void seeTheWayOn(Walk& walk, const FaultRow& row, Walk::Line line)
{
    if (row.wayOn.isEmpty()) return;
    walk.until([&] { return walk.sees("menu") || walk.sees(row.wayOn); }, line);
}

/** Without a fault it is asked twice. */
static void tryRow(Walk& walk, const FaultRow& row, Fault fault, Walk::Line line)
{
    row.reach(walk);
    if (!row.ask) walk.see(row.control, line);

    const QString reply = row.reply.isEmpty() ? row.command : row.reply;
    int replies = 0;
    const QObject listening;
    QObject::connect(&walk.the<RealtimeServerManager>(), &RealtimeServerManager::extensionResponse, &listening,
        [&](const QString& name, const ServerObjectMap& keys) {
            replies += name == reply || keys.record().get<QString>("CMD") == reply;
        });

    QStringList unused;
    QStringList& faulty = fault ? walk.server().situations.*fault : unused;
    faulty = { fault == &LocalServer::Situations::refused ? row.command : reply };
    if (row.ask) {
        row.ask(walk);
        if (!fault) row.ask(walk);
    } else {
        fault ? walk.tap(row.control, line) : walk.tapTwice(row.control, line);
    }
    walk.pass(2, line);
    faulty.clear();

    const bool isLost = fault == &LocalServer::Situations::lost;
    if (isLost) walk.pass(Service::patience, line);
    walk.clearTheWay(line);
    const int again = replies - (isLost ? 0 : 1);
    walk.check(again == 0 || (again == 1 && fault && row.asksAgain),
        QString("%1 was answered %2 times").arg(row.command).arg(replies), line);
    seeTheWayOn(walk, row, line);
    walk.pass(3, line); // what flies to a counter is counted when it lands
    compareHoldings(walk, line);
    compareFreeEntrances(walk, line);
    const QString name = walk.the<UserData>().playerName(), kept = walk.record().profile().get<QString>("name");
    walk.check(name == kept, QString("The game calls the player %1, the server %2").arg(name, kept), line);
}

/** The reply comes, but a key of it is missing, of another type or absurd. */
static void tryDamaged(Walk& walk, const FaultRow& row, Walk::Line line)
{
    Damage damage(testSeed());
    row.reach(walk);
    if (!row.ask) walk.see(row.control, line);
    Warnings::expectOfDamage();
    walk.server().situations.damage = [&](const QString& name, const ServerObjectMap& message) {
        return name == row.command || name == row.reply ? damage.damaged(name, message) : message;
    };
    row.ask ? row.ask(walk) : walk.tap(row.control, line);
    walk.pass(2 + Service::patience, line);
    walk.server().situations.damage = {};
    try {
        walk.clearTheWay(line);
        seeTheWayOn(walk, row, line);
        const auto fetched = walk.the<HomeData>().request(); // it may have believed an absurd amount
        walk.until([&] { return !fetched.open(); }, line);
        walk.pass(3, line);
        compareHoldings(walk, line);
    } catch (Walk::Failure& failure) {
        failure.what += " after " + damage.done().join(", ");
        throw;
    }
}

bool addFaultRow(const QString& name, const FaultRow& row, Walk::Line line)
{
    using Situations = LocalServer::Situations;
    const std::pair<const char*, Fault> faults[] = { { "refused", &Situations::refused }, { "lost", &Situations::lost },
        { "cut", &Situations::cut }, { "garbled", &Situations::garbled }, { "twice", nullptr } };
    for (const auto& fault : faults)
        KnownWalk::add(name + '.' + fault.first, [=](Walk& walk) { tryRow(walk, row, fault.second, line); }, line);

    // That has a hundred outcomes, so a seed tries every fourth row, and a long night all of them
    static quint32 rows = 0;
    const bool isTried = qEnvironmentVariableIsSet("ROUGH_GAMES") || ++rows % 4 == testSeed() % 4;
    if (isTried) KnownWalk::add(name + ".damaged", [=](Walk& walk) { tryDamaged(walk, row, line); }, line);
    return true;
}
