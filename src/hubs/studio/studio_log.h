/*
 * Defines one logging category inline, so that several sources can share it.
 */
#pragma once

#include <QLoggingCategory>

inline Q_LOGGING_CATEGORY(studioLog, "brisundal.studio")
