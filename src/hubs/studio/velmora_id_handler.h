#pragma once

#include "link/command.h"
#include "user_velmora_id_manager.h"

/** What the phone commands answer: which of its keys is there says what has happened. */
struct PhoneVerdict {
    enum Kind { Ok, Exist, Failed, ChangeVerify, Cancel, Error };

    Kind kind = Error;
    QString reason; ///< of `Failed`: "invalid_code", "expired" or "blocked"

    static PhoneVerdict of(const ServerObjectMap& reply);
};

/** The requests about the studio account. What the server accepts is in the `UserVelmoraIdManager` when the answer comes. */
class VelmoraIdHandler {
public:
    explicit VelmoraIdHandler(Game& game)
        : m_game(game)
    {
    }

    // Their replies are read with `PhoneVerdict`.

    Outcome<Answer<>> addPhone(const QString& phone);
    Outcome<Answer<>> verifyPhoneCode(int code, const QString& phone);
    /** The number is another account's. With `change` the game starts again with that one; without, it is let be. */
    Outcome<Answer<>> changeAccount(bool change, const QString& phone);

    Outcome<Answer<>> getUserAddresses();
    Outcome<Answer<>> addAddress(const VelmoraAddressData& address);
    Outcome<Answer<>> editAddress(int id, const VelmoraAddressData& address);
    Outcome<Answer<>> removeAddress(int id);

    Outcome<Answer<>> getUserAccount();
    Outcome<Answer<>> addUserAccount(const QString& fullName, const QString& nationalId);
    Outcome<Answer<>> editUserAccount(const QString& fullName, const QString& nationalId);

private:
    Game& m_game;
};
