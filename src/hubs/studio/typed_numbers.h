#pragma once

#include "data/language.h"

// Numbers that players type. The checks, and the server, know them in `plainDigits` only

inline constexpr int phoneNumberLength = 11;

bool isMobileNumber(const QString& number);
/** Ten digits, of which the last checks the others. */
bool isValidNationalId(const QString& id);
