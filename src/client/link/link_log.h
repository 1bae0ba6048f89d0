#pragma once

#include <QLoggingCategory>

Q_DECLARE_LOGGING_CATEGORY(linkLog)
