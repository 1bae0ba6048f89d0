#include "source_folder.h"

QString inSource(const QString& path)
{
    return SOURCE_FOLDER "/" + path;
}
