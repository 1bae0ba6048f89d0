/*
 * Prints the values of `asJson` fields as JSON text.
 */
#include "field_writer.h"

#include "json.h"

QString FieldWriter::printJson(const ServerValue& value)
{
    return QString::fromUtf8(toJsonText(value));
}
