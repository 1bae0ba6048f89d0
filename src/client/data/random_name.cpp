#include "random_name.h"

#include "engine/random.h"
#include "localization.h"
#include "player_name.h"

QString createRandomName(Game& game)
{
    const auto& texts = game.the<LocalizationManager>();
    auto& random = game.the<Random>();
    const auto part = [&](const QString& which) {
        const int count = std::max(1, texts.getValue("Names" + which + "Parts").toInt());
        return texts.getValue(QString("Names%1Part_%2").arg(which).arg(random.bounded(1, count + 1)));
    };
    const QString first = part("First"), second = part("Second");
    const QString number = fixNumbers(QString::number(random.bounded(1, 1000)), texts.getCurrentLanguage());
    return typedName(first + ' ' + second + ' ' + number); // which knows the digits that no name has
}
