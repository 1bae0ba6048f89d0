#include "server_sheet.h"

#include <QRandomGenerator>

QString scoresText(const std::vector<int>& scores)
{
    QStringList texts;
    for (int score : scores)
        texts << QString::number(score);
    return texts.join(',');
}

ServerObjectMap ServerSheet::told(ServerObjectMap map) const
{
    return map.put("scores", scoresText(scores)).put("rule_modifiers", ruleModifiersToString(modifiers));
}

std::vector<int> ServerSheet::play(
    const GameBoard& board, int ruleIndex, const std::vector<int>& dice, QRandomGenerator& random)
{
    ModifiedSheet played = sheet(board);
    const RuleScore score = played.score(ruleIndex, dice);
    played.play(ruleIndex, score.stored, score.gainedExtraQuorvo);

    std::vector<int> cells;
    if (const auto bubble = played.lastChanges().popped) {
        for (int cell = 0; cell < int(board.rules.size()); ++cell)
            if (played.stored()[size_t(cell)] == Sheet::notPlayed) cells.push_back(cell);
        std::shuffle(cells.begin(), cells.end(), random);
        cells.resize(std::min(cells.size(), played.modifiers()[*bubble].score.size()));
        played.scatterBubble(cells);
    }
    scores = played.stored();
    modifiers = played.modifiers();
    return cells;
}
