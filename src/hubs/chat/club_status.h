#pragma once

/** Whether the server has a club, as the home data tell. */
struct ClubStatus {
    bool isOn = true;
};
