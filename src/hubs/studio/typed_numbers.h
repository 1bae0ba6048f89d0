#pragma once

#include <QString>

// Numbers as players type them

inline constexpr int phoneNumberLength = 11;

/** With the digits of any language made 0 to 9. The checks below, and the server, know only those. */
QString plainDigits(QString typed);

bool isMobileNumber(const QString& number);
/** Ten digits, of which the last checks the others. */
bool isValidNationalId(const QString& id);
