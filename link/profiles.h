#pragma once

#include "engine/component.h"

#ifndef Q_MOC_RUN
#include "data/dice_collection.h"
#include "data/user_profile_data.h"
#include "data/user_stats.h"
#endif

/**
 * Asks the server about players, also about the player's own profile. Each answer comes as a signal.
 *
 * Other players' profiles go to the `ProfileCache`, too.
 */
class Profiles : public Component {
    Q_OBJECT

public:
    explicit Profiles(Game& game);

    void getProfileInfo(int userId) { ask("General", userId); }
    void getUserStats(int userId) { ask("Stats", userId); }
    void getCollection(int userId) { ask("Collection", userId); }

signals:
    void profileReceived(const UserInfoData& profile);
    void statsReceived(const userStatsClass& stats);
    void collectionReceived(const CollectionStatClass& collection);

private:
    void ask(const QString& command, int userId);
};
