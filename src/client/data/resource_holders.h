#pragma once

#include "resource.h"

#include <QDateTime>
#include <QHash>
#include <QtQml/qqmlregistration.h>

class Game;
class NetworkTime;

/** What a player holds of one resource, or of one collectable, as the server tells it. */
struct UserResourceDTO {
    int resourceId = -1;
    std::optional<int> amount;
    std::optional<qint64> expireDate; ///< in Unix milliseconds
    std::optional<int> collectableId;

    template <class Fields> void fields(Fields& field)
    {
        field(required("resource_id"), resourceId);
        field("amount", amount);
        field("expire_date", expireDate);
        field("collectable_id", collectableId);
    }
};

/**
 * What the player holds of one resource. Each kind of holder keeps it in its own way and tells of its changes.
 *
 * A record from the server replaces what is held, a change adds to it. A reset tells nobody: a whole new state follows.
 */
class UserResource : public QObject {
    Q_OBJECT
    QML_ANONYMOUS

public:
    explicit UserResource(Game& game);

    const Resource& resource() const { return m_resource; }
    void setResource(const Resource& resource) { m_resource = resource; }

    virtual void initialize(const UserResourceDTO& record) = 0;
    virtual void applyResourceChange(const ResourceChange& change) = 0;
    virtual void resetValues() = 0;

protected:
    QDateTime now() const; ///< by the server's clock

private:
    const NetworkTime& m_time;
    Resource m_resource;
};

/** An amount of which the player can spend. */
class INumericUserResource : public UserResource {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int amount READ amount NOTIFY amountChanged)

public:
    using UserResource::UserResource;

    virtual int amount() const = 0;
    /** Whether the player can pay so much. Who owes some can still take what costs nothing. */
    bool covers(int price) const { return price <= 0 || amount() >= price; }
    /** Spends. False, and nothing happens, when there isn't enough. */
    virtual bool tryAddValue(int cost) = 0;

signals:
    /** `before` is 0 when the amount comes from the server. */
    void amountChanged(int before, int now);
};

/** An amount that stays, such as gems. No change takes it below zero; `changeResource` may. */
class NumericUserResource : public INumericUserResource {
    Q_OBJECT
    QML_ANONYMOUS

public:
    using INumericUserResource::INumericUserResource;

    int amount() const override { return m_amount; }
    bool tryAddValue(int cost) override { return tryAddAmount(-cost); }
    /** Adds or spends. False, and nothing happens, when there isn't enough. */
    bool tryAddAmount(int delta);
    void changeResource(int amount);

    void initialize(const UserResourceDTO& record) override;
    void applyResourceChange(const ResourceChange& change) override;
    void resetValues() override { m_amount = 0; }

private:
    int m_amount = 0;
};

/** An amount that is lost when its time is up: 48 hours after the first of it was given. */
class MixedUserResource : public INumericUserResource {
    Q_OBJECT
    QML_ANONYMOUS

public:
    using INumericUserResource::INumericUserResource;

    int amount() const override;
    bool tryAddValue(int cost) override;

    void initialize(const UserResourceDTO& record) override;
    void applyResourceChange(const ResourceChange& change) override;
    void resetValues() override;

private:
    int m_amount = 0;
    QDateTime m_expireDate; // null: there is none
};

/** Something that is valid for a time, such as the golden ticket. */
class TimelyUserResource : public UserResource {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QDateTime expireDate READ expireDate NOTIFY expireDateChanged)

public:
    using UserResource::UserResource;

    const QDateTime& expireDate() const { return m_expireDate; } ///< null when there is none
    bool isActive() const;

    void initialize(const UserResourceDTO& record) override;
    void applyResourceChange(const ResourceChange& change) override;
    void resetValues() override { m_expireDate = {}; }

signals:
    /** `before` is null when it wasn't active. */
    void expireDateChanged(const QDateTime& before, const QDateTime& now);

private:
    QDateTime m_expireDate;
};

/** A set of things of one kind, such as avatar parts. Each is counted, but what matters is having it. */
class CollectableUserResource : public UserResource {
    Q_OBJECT
    QML_ANONYMOUS

public:
    using UserResource::UserResource;

    Q_INVOKABLE bool hasCollectable(int id) const { return m_collectableMaps.contains(id); }
    void addCollectable(int id, int count = 1);

    void initialize(const UserResourceDTO& record) override;
    void applyResourceChange(const ResourceChange& change) override;
    void resetValues() override { m_collectableMaps.clear(); }

private:
    QHash<int, int> m_collectableMaps; // how many by id
};
