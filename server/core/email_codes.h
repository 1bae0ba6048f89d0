#pragma once

#include "one_time_codes.h"
#include "wire/server_object.h"

#include <QHash>

class Player;

/**
 * Codes prove that an e-mail address is a player's: to log in to its account, or to connect it with their own.
 *
 * Its functions are answers to requests. There is no mail here: the log tells the codes.
 */
class EmailCodes {
public:
    // ---- logging in

    ServerObjectMap sendToAccount(Player& player, const ServerObjectMap& request);
    /** The right code brings the address' account to the device that asks. */
    ServerObjectMap logIn(Player& player, const ServerObjectMap& request);

    // ---- connecting

    ServerObjectMap sendToNewAddress(Player& player, const ServerObjectMap& request);
    ServerObjectMap connect(Player& player, const ServerObjectMap& request);

private:
    void send(const QString& email, qint64 now);
    /** Why a code proves nothing; empty when it does, which it does only once. */
    QString use(const QString& email, int number, qint64 now);

    OneTimeCodes m_codes;
    QHash<int, QString> m_newAddresses; ///< by the account that is about to be connected
};
