#include "slot_machine_controller.h"

#include "engine/random.h"

static constexpr double clipLength = 0.6; // seconds

static const struct {
    const char* name;
    QList<int> faces;
} machineOutcomes[] = {
    { "gained_quorvo", { 6, 6, 6, 6, 6 } },
    { "gained_quorvo", { 1, 1, 1, 1, 1 } },
    { "gained_quorvo", { 4, 4, 4, 4, 4 } },
    { "gained_3x", { 5, 5, 5, 2, 3 } },
    { "gained_3x", { 1, 3, 3, 3, 6 } },
    { "gained_4x", { 2, 2, 2, 2, 5 } },
    { "gained_4x", { 3, 6, 6, 6, 6 } },
    { "gained_large", { 1, 2, 3, 4, 5 } },
    { "gained_large", { 2, 3, 4, 5, 6 } },
    { "gained_small", { 1, 2, 3, 4, 6 } },
    { "gained_small", { 1, 3, 4, 5, 6 } },
    { "gained_house", { 4, 4, 4, 2, 2 } },
    { "gained_house", { 5, 5, 1, 1, 1 } },
};

void SlotMachineController::onClickHandle()
{
    if (!m_busy) run();
}

Routine SlotMachineController::run()
{
    m_busy = m_lit = true;
    emit changed();
    const auto& outcome = machineOutcomes[the<Random>().bounded(int(std::size(machineOutcomes)))];
    emit spin(outcome.faces, int(2 * clipLength * 1000));
    co_await seconds(2 * clipLength + 0.5);

    m_tip = QStringLiteral("loading_screen_") + outcome.name;
    emit changed();
    co_await seconds(clipLength + 5);

    m_tip.clear();
    emit changed();
    co_await seconds(clipLength);
    m_busy = false;
    emit changed();
}
