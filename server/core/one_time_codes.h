#pragma once

#include <QHash>

/** Six-digit codes that are sent to an address or a number, and prove once that it is the player's. */
class OneTimeCodes {
public:
    enum class Verdict { Right, Wrong, Expired };

    /** It takes the place of an earlier one. */
    int make(const QString& receiver, qint64 validUntil);
    /** After a few wrong ones the right one has expired, too. */
    Verdict use(const QString& receiver, int number, qint64 now);

private:
    struct Code {
        int number;
        qint64 validUntil;
        int triesLeft = 5;
    };
    QHash<QString, Code> m_codes;
};
