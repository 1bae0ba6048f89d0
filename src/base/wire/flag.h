#pragma once

/** A field that means yes when it is 1 and no when it is any other number. */
template <class Fields> void flag(Fields& field, const char* key, bool& value)
{
    int number = value;
    field(key, number);
    value = number == 1;
}
