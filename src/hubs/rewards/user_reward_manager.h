#pragma once

#include "engine/component.h"

#include "data/resource.h"

enum class UserRewardType { None, MasterSetReward, AlbumReward, General, TournamentReward };

/** Something that the server holds for the player until it is collected. */
struct UserPendingRewardData {
    int id = -1;
    QString typeName;
    QString title; ///< by type: the id of an album, the key of a text, or JSON that tells of a tournament
    ServerObjectMap rewardObject;

    UserRewardType type() const; ///< None for one that this game doesn't know
    std::vector<ResourceChange> rewards(Game& game) const;
    bool hasPhysicalReward(Game& game) const;
    bool isTournamentReward(int tournamentId) const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("type", typeName);
        field("title", title);
        field("rewards", rewardObject);
    }
};

/** The rewards that wait on the server, as it last told them, and the way to collect one. */
class UserRewardManager : public Component {
    Q_OBJECT

public:
    using Component::Component;

    const std::vector<UserPendingRewardData>& rewards() const { return m_rewards; }
    std::optional<UserPendingRewardData> getTournamentReward(int tournamentId) const; ///< the first, if there are several

    void initialize(std::vector<UserPendingRewardData> rewards);
    void removeReward(int id);

    /** For whoever knows that more may be waiting. */
    void getUserPendingRewards();
    /** It leaves the list at once; the reward screen comes with the server's answer. */
    void collectUserReward(int id);
    /** Claims a prize that comes by post. The server doesn't answer, and there is nothing to credit. */
    void collectUserPhysicalReward(int id);

signals:
    void changed();
    void collected(const UserPendingRewardData& reward);

private:
    std::vector<UserPendingRewardData> m_rewards;
};
