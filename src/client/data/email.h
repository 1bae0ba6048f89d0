#pragma once

#include <QString>
#include <optional>

// What players type to prove that an account is theirs

/** Whether a text looks like an e-mail address, in any script. */
bool isEmail(const QString& text);

/** The six-digit number that a code is, in the digits of any language; nothing when it is none. */
std::optional<int> readCode(const QString& text);
