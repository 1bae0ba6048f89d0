#include "link_log.h"

Q_LOGGING_CATEGORY(linkLog, "brisundal.link")
