#pragma once

#include "wire/server_object.h"

#include <QDate>

/**
 * What holds for all players and is told to them: prices, levels, server variables … It is all files `login/NAME.json` of
 * all folders, joined like `Shares`, and its keys are those of the reply "UserData".
 */
const ServerObjectMap& configuration();

/**
 * Changes when any of it does, and at midnight. Games that were loaded with another one load anew when they next open the
 * menu: much comes only with a login, such as the day's gift and the boards of new tournaments.
 */
qint8 configurationToken(QDate today);

/** The value of one of the "serverVariables", so that both sides go by the same number. */
QString serverVariable(const QString& key);

/** A folder's file that players don't get to see: `serverFile("duel/tables")` is features/duel/tables.json. */
ServerObjectMap serverFile(const QString& name);

/** Adds, empty, what "UserData" or "HomeData" can't be without and no feature has brought. */
ServerObjectMap withRequiredKeys(const QString& name, ServerObjectMap reply);
