#pragma once

#include "engine/component.h"

#include "data/dice_collection.h"

/** A dice master that the player has just got, and its place in the collection, as replies bring them: "master". */
struct NewDiceMaster {
    int id = -1;
    int albumId = -1;
    int collectedStars = 0; ///< of the album, with this master's
    int totalStars = 0;
    DiceMastersSetClass set;
    std::vector<DiceMasterClass> setMasters;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("albumID", albumId);
        field("collectedStars", collectedStars);
        field("totalStars", totalStars);
        field("masterSet", set);
        field("setMasters", goodOnes(setMasters));
    }
};

/** Puts a new dice master into the collection before the player's eyes: first among its set, then its stars in the album. */
class NewMasterPage : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a part of DialogShowReward")
    Q_PROPERTY(int masterId READ masterId CONSTANT)
    Q_PROPERTY(QString name READ name CONSTANT)
    Q_PROPERTY(int albumId READ albumId CONSTANT)
    Q_PROPERTY(QVariantList masters READ masters CONSTANT) ///< of the set: "id", "owned" and "isNew"
    Q_PROPERTY(QVariant setReward READ setReward CONSTANT) ///< a RewardCard, for the whole set; or nothing
    Q_PROPERTY(int totalStars READ totalStars CONSTANT)
    Q_PROPERTY(int stars MEMBER m_stars NOTIFY changed)
    Q_PROPERTY(bool setShown MEMBER m_setShown NOTIFY changed)
    Q_PROPERTY(bool joined MEMBER m_joined NOTIFY changed) ///< the new one has taken its place in the set

public:
    explicit NewMasterPage(const NewDiceMaster& master, QObject* parent = nullptr);
    Routine play();

    int masterId() const { return m_master.id; }
    QString name() const;
    int albumId() const { return m_master.albumId; }
    QVariantList masters() const;
    QVariant setReward() const;
    int totalStars() const { return m_master.totalStars; }

signals:
    void changed();

private:
    const NewDiceMaster m_master;
    int m_stars = 0;
    bool m_setShown = false;
    bool m_joined = false;
};
