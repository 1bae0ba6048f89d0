/*
 * Runs the machines that give covers for tokens: the list of them, and the scene of one.
 * `loadDiceMachine` notes an id and opens the scene, where `DiceMachine::load` gets the machine
 * back through `visited`, asks for its covers and sets Ready. A draw goes from Ready through
 * Waiting and Revealing to Result, or to Empty if it is refused, and `onClickCollect` makes the
 * machine Ready again. Tokens and cover are booked by the command's handler, apart from the
 * scene's state.
 */
#include "dice_machine.h"

#include "data/database.h"
#include "data/icons.h"
#include "data/resource_holdings.h"
#include "dice_covers.h"
#include "engine/random.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "link/command.h"
#include "pages/info_dialog.h"

static constexpr double revealTime = 2.6; // seconds; MachineScene.qml moves for as long

namespace {

struct MachineData {
    std::vector<qint32> dices;

    template <class Fields> void fields(Fields& field) { field(required("dices"), dices); }
};

struct DrawnCover {
    int diceId = 0;
    int machineId = 0;
    int price = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("dice_id"), diceId);
        // A reply may lack this one. It then stays 0, and the analytics event is named
        // "DiceMachine_0".
        field("machineID", machineId);
        field(required("price"), price);
    }
};

}

static void bookDraw(Game& game, const DrawnCover& drawn, const ServerObjectMap&)
{
    auto& holdings = game.the<UserResourceManager>();
    // The price is the one in the reply, not the one shown on the machine. A price of 5 adds -5.
    holdings.diceToken->tryAddAmount(-drawn.price);
    if (drawn.diceId > 0) holdings.diceCover->addCollectable(drawn.diceId);
    game.the<Analytics>().sinkEvent(
        Currency::token, drawn.price, ResourceSource::Game, "DiceMachine_" + QString::number(drawn.machineId));
}

static const Command<MachineData> getMachineData {
    { .handler = "DiceCover", .name = "GetMachineData", .errorPrefix = "get_machine_data_error:", .sendsUserId = true },
};
// "no_cover" is an expected answer, so `draw` can meet it as `refused()` and show a message of its
// own.
static const Command<DrawnCover> getDiceFromMachine {
    { .handler = "DiceCover",
        .name = "GetDiceFromMachine",
        .errorPrefix = "get_dice_from_machine_error:",
        .expected = { "no_cover" },
        .sendsUserId = true,
        .wait = Wait::Indicator,
        .pays = true },
    bookDraw,
};

// ---- the entries

static QVariantMap shownMachine(const DiceMachineClass& machine)
{
    // The pictures alternate by id: 3 is odd and gets "machine_1", 4 gets "machine_2".
    return { { "id", machine.id }, { "name", machine.name }, { "picture", machine.id % 2 ? "machine_1" : "machine_2" },
        { "token", getIcon(machine.token) }, { "price", machine.price } };
}

QVariantList DiceMachineEntries::all() const
{
    QVariantList entries;
    for (const DiceMachineClass& machine : the<Database>().get<DiceMachines>().activeDiceMachines)
        entries << shownMachine(machine);
    return entries;
}

QVariantList DiceMachineEntries::actives() const
{
    QVariantList entries = all();
    // The order is that of the database, and ids without a machine there drop out: machines 1, 2,
    // 3 with actives 3, 1, 9 give 1, 3.
    entries.removeIf([this](const QVariant& entry) { return !std::ranges::count(m_actives, entry.toMap()["id"].toInt()); });
    return entries;
}

void DiceMachineEntries::setActives(const std::vector<qint32>& ids)
{
    // `std::exchange` hands back the old list while it stores the new one, so the signal goes out
    // only on a difference. The same ids in another order count as one.
    if (std::exchange(m_actives, ids) != ids) emit activesChanged();
}

void DiceMachineEntries::loadDiceMachine(int id)
{
    m_visited = id;
    the<Loading>().loadScene("DiceMachine");
}

// Empty if no machine has been chosen yet or the chosen one is no longer in the list. The result
// is a copy, so `load` can keep it over its wait.
std::optional<DiceMachineClass> DiceMachineEntries::visited() const
{
    const auto& machines = the<Database>().get<DiceMachines>().activeDiceMachines;
    const auto found = std::ranges::find(machines, m_visited, &DiceMachineClass::id);
    return found == machines.end() ? std::nullopt : std::optional(*found);
}

// ---- one machine

void DiceMachine::setState(State state)
{
    m_state = state;
    emit changed();
}

void DiceMachine::report(const QString& event) const
{
    the<Analytics>().desingEvent("DiceMachine:" + m_machine.name + ':' + event);
}

Routine DiceMachine::load()
{
    co_await nextFrame(); // a scene can't be left while it is being built
    const auto machine = the<DiceMachineEntries>().visited();
    if (!machine) co_return onClickBack();
    the<AudioManager>().playLoop("GachaponBG");
    auto answer = co_await ask(game(), getMachineData, ServerObjectMap().put("machine_id", machine->id));
    if (answer.restarts) co_return;

    // Without an answer its glass is empty, but it can be played, and left.
    m_machine = *machine;
    m_shown = shownMachine(m_machine);
    std::ranges::shuffle(answer.record.dices, the<Random>());
    m_previews = QVariantList(answer->dices.begin(), answer->dices.end());
    emit filled();
    setState(Ready);
    the<Loading>().fadeOut();
    report("Open");
}

void DiceMachine::onClickGetDice()
{
    // `draw` leaves Ready before its first wait, so a second click during a draw ends here and
    // can't pay twice.
    if (m_state != Ready) return;
    if (!the<UserResourceManager>().diceToken->covers(m_machine.price)) {
        DialogMessage::show(
            game(), { .message = "get_token_info", .title = "no_token", .picture = getIcon(m_machine.token) });
        return report("GetDice:NoToken");
    }
    draw();
}

Routine DiceMachine::draw()
{
    setState(Waiting);
    const auto drawn = co_await ask(game(), getDiceFromMachine, ServerObjectMap().put("machine_id", m_machine.id));
    if (drawn.restarts) co_return;
    if (drawn.refused()) DialogMessage::show(game(), { .message = "no_cover", .title = "attention" });
    // After a refusal the machine is Empty, a state from which `onClickGetDice` starts no draw.
    // After another failure it is Ready, so that the player can try again.
    if (!drawn) co_return setState(drawn.refused() ? Empty : Ready);

    // The cover is set before the state, because `setState` emits the `changed` signal that both
    // properties share.
    m_cover = drawn->diceId;
    report("GetDice:Success:" + QString::number(m_cover));
    setState(Revealing);
    co_await seconds(revealTime);
    setState(Result);
}

void DiceMachine::onClickSelect()
{
    // Nobody waits for this routine: the machine is Ready again while the request is still
    // running.
    setDiceCover(*this, m_cover);
    onClickCollect();
}

void DiceMachine::onClickInfo()
{
    InfoDialog::show(game(), GameplayInfoType::DiceMachine);
}

void DiceMachine::onClickBack()
{
    the<Loading>().loadScene("Menu");
}
