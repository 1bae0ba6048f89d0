#pragma once

#include "engine/component.h"
#include "wire/fields.h"

#include <map>

/** Who the player really is: needed for an order. */
struct VelmoraUserAccount {
    int id = 0;
    QString fullName;
    QString identificationNumber;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("full_name", fullName);
        field("identification_number", identificationNumber);
    }
};

struct VelmoraAddressData {
    int id = 0;
    QString receiverName;
    QString address;
    QString postalCode;
    QString phoneNumber;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("address", address);
        field("receiver_name", receiverName);
        field("postal_code", postalCode);
        field("phone", phoneNumber);
    }
};

/**
 * What the studio knows of the player: a verified phone number, name and national id, and where parcels go.
 *
 * The commands that change any of it book their replies here, so it is up to date before any screen hears of them.
 */
class UserVelmoraIdManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(StudioId)
    QML_SINGLETON
    Q_PROPERTY(QString phone READ phone NOTIFY changed)

public:
    explicit UserVelmoraIdManager(Game& game)
        : Component(game)
    {
    }
    static UserVelmoraIdManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<UserVelmoraIdManager>(engine); }

    /** A login. It may be another player's, so the addresses have to be asked for again. */
    void initialize(const QString& phone, const std::optional<VelmoraUserAccount>& account);

    const QString& phone() const { return m_phone; }
    bool hasPhone() const { return !m_phone.isEmpty(); }
    void setPhone(const QString& phone);

    const std::optional<VelmoraUserAccount>& account() const { return m_account; }
    bool hasExtraInfo() const { return m_account.has_value(); }
    void setAccount(const VelmoraUserAccount& account);
    bool nationalIdValidationActive() const;

    bool addressInitialized() const { return m_addressInitialized; }
    const std::map<int, VelmoraAddressData>& addresses() const { return m_addresses; }
    const VelmoraAddressData* currentAddressData() const; ///< where an order goes; null when there is no address
    void selectAddress(int id);

    void doubtAddresses(); ///< they have to be asked for again
    void setAddresses(const std::vector<VelmoraAddressData>& addresses);
    void keepAddress(const VelmoraAddressData& address); ///< a new one, or one that was edited
    void removeAddress(int id);

signals:
    void changed();
    void addressesChanged(); ///< or the choice among them

private:
    QString m_phone;
    std::optional<VelmoraUserAccount> m_account;
    std::map<int, VelmoraAddressData> m_addresses;
    std::optional<int> m_currentAddress;
    bool m_addressInitialized = false;
};
