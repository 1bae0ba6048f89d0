#pragma once

#include "reward_type.h"

#include <QString>

/**
 * What a kind of reward is called where: its type in older records, its resource, its picture.
 *
 * Older records know chests by a number; so each chest is a kind of its own.
 */
struct RewardKind {
    RewardType type;
    int chest; ///< 1 to 3; 0 for everything else
    const char* title; ///< of its resource; empty for a wheel, which is spun where it is won
    const char* icon; ///< a picture of the game; empty for what has pictures of its own
    bool holding = true; ///< see `Resource`

    static const RewardKind* of(const QString& title);
    static const RewardKind* of(RewardType type, int id);
};
