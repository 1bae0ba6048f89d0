#pragma once

#include "engine/component.h"

#include "data/user_profile_data.h"

/** Asks the server about players. What it tells goes to the `ProfileCache`, too. */
class Profiles : public Component {
    Q_OBJECT

public:
    explicit Profiles(Game& game);

    void getProfileInfo(int userId);

signals:
    void profileReceived(const UserInfoData& profile);
};
