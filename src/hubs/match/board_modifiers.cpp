#include "board_modifiers.h"

#include "kit/audio_manager.h"

static constexpr double playerDelay = 1.5; // seconds; the dice are in their cell by then

/** Those from `firstNew` on come out of a bubble on the cell `source`. */
static QVariantList marksOf(const ModifiedSheet& sheet, qsizetype firstNew = 0, int source = -1)
{
    QVariantList marks;
    std::map<int, int> onCell; // combos and whole bubbles share a corner
    for (const RuleModifier& modifier : sheet.modifiers()) {
        const bool isOnBoard = modifier.cell() >= 0 && modifier.cell() < int(sheet.stored().size());
        QVariantList held;
        for (int multiplier : modifier.score)
            held << multiplier;
        const bool takesRoom = modifier.isCombo() || (modifier.type == RuleModifierType::combo_bubble && !modifier.disabled);
        marks << QVariantMap { { "below", takesRoom ? onCell[modifier.cell()]++ : 0 },
            { "type", isOnBoard ? nameOf(modifier.type) : "none" }, { "cell", isOnBoard ? modifier.cell() : 0 },
            { "multiplier", modifier.multiplier() }, { "held", held }, { "step", modifier.nextStep() },
            { "travels", modifier.travels() }, { "disabled", modifier.disabled },
            { "source", marks.size() >= firstNew ? source : -1 }, { "order", int(marks.size() - firstNew) } };
    }
    return marks;
}

void BoardModifiers::showPlayer(const ModifiedSheet& sheet)
{
    m_following.stop();
    m_mine = marksOf(sheet);
    emit changed();
}

void BoardModifiers::showOpponent(const ModifiedSheet& sheet)
{
    m_theirs = marksOf(sheet);
    emit changed();
}

void BoardModifiers::follow(std::shared_ptr<const ModifiedSheet> sheet)
{
    m_following.stop();
    m_following = catchUp(std::move(sheet));
}

Routine BoardModifiers::catchUp(std::shared_ptr<const ModifiedSheet> sheet)
{
    co_await seconds(playerDelay);
    showChanges(m_mine, *sheet);
}

void BoardModifiers::showChanges(QVariantList& marks, const ModifiedSheet& sheet)
{
    const ModifierChanges& changes = sheet.lastChanges();
    if (!changes.moved.empty()) the<AudioManager>().play("SwishIn");
    if (!changes.broken.empty()) the<AudioManager>().play("Ice");
    if (changes.popped) the<AudioManager>().play("BubblePop");
    marks = marksOf(sheet, marks.size(), changes.popped ? sheet.modifiers()[*changes.popped].cell() : -1);
    emit changed();
}
