/*
 * Checks phone numbers and national ids by their form alone.
 */
#include "typed_numbers.h"

#include <algorithm>

bool isMobileNumber(const QString& number)
{
    return number.size() == phoneNumberLength && number.startsWith("09");
}

bool isValidNationalId(const QString& id)
{
    constexpr int length = 10;
    if (id.size() != length || !std::all_of(id.begin(), id.end(), [](QChar digit) { return digit >= '0' && digit <= '9'; }))
        return false;
    int sum = 0;
    // Weights run from 10 for the first digit down to 2 for the ninth.
    for (int place = 0; place < length - 1; ++place)
        sum += id[place].digitValue() * (length - place);
    // With eight zeros and then a 1, the sum is 2, the rest 2, and the last digit must be 9.
    const int rest = sum % 11;
    return id.back().digitValue() == (rest < 2 ? rest : 11 - rest);
}
