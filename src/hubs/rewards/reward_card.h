#pragma once

#include "engine/game.h"

#include "data/resource.h"
#include "data/reward_data.h"

/**
 * What a cell shows of one reward: a picture, and how much or what it is. It is ready to be read; `ResourceItem` draws it.
 *
 *     QVariantList cards; // for a view
 *     for (const ResourceChange& reward : rewards)
 *         cards << QVariant::fromValue(RewardCard::of(game(), reward));
 */
struct RewardCard {
    Q_GADGET
    Q_PROPERTY(QString picture MEMBER picture CONSTANT)
    Q_PROPERTY(QStringList layers MEMBER layers CONSTANT)
    Q_PROPERTY(int remoteKind MEMBER remoteKind CONSTANT)
    Q_PROPERTY(int remoteNumber MEMBER remoteNumber CONSTANT)
    Q_PROPERTY(QString content MEMBER content CONSTANT)
    Q_PROPERTY(int amount MEMBER amount CONSTANT)
    Q_PROPERTY(QString label MEMBER label CONSTANT)
    Q_PROPERTY(int copies MEMBER copies CONSTANT)
    Q_PROPERTY(bool chest MEMBER chest CONSTANT)

public:
    QString picture {}; ///< one of the game's own
    QStringList layers {}; ///< or those of an avatar, see `UserAvatarData`
    int remoteKind = -1; ///< or one of the content server, an `AssetLoader::Kind`
    int remoteNumber = -1;
    QString content {}; ///< the key of a downloaded picture, which takes the place of `picture` once it is there
    int amount = 0; ///< 0: it isn't told by an amount
    QString label {}; ///< its name or duration, if it has one
    int copies = 1; ///< of a chest
    bool chest = false; ///< its picture has an open one beside it, "chest_gold_open"

    static RewardCard of(Game& game, const ResourceChange& reward);
    static RewardCard of(Game& game, const RewardData& reward);
};
