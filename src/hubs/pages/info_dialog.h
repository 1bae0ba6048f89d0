#pragma once

#include "kit/base_dialog.h"

#include <QHash>
#include <QUrl>
#include <QVariantList>

/** The features that have slides. */
enum class GameplayInfoType {
    Album,
    DiceCover,
    DiceMachine,
    DiceWorld,
    GiftGrab,
    HotDuel,
    Masters,
    PrizeRoad,
    PrizeLadder,
    PremierLeague,
    ReferralDialog,
    DeckGrid,
    ClanTournament,
    BattlePass,
    Journey,
};

/**
 * Slides that explain a feature: `InfoDialog::show(game, GameplayInfoType::Album)`.
 *
 * They are content, the asset "gameplay_info_Album" under the label `gameplay_info`:
 *
 *     { "slides": [ { "titleKey": "…", "descriptionKey": "…", "InfoTexture": "trophy" } ] }
 *
 * The texture is a file of that asset, or else one of the game's own pictures. Whoever shows the slides can put another in
 * its place, as a season that has a token of its own.
 */
class InfoDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList slides MEMBER m_slides NOTIFY changed) ///< title, description and picture
    Q_PROPERTY(bool failed MEMBER m_failed NOTIFY changed)

public:
    InfoDialog();

    static InfoDialog* show(Game& game, GameplayInfoType type, const QHash<QString, QUrl>& replaced = {});

    Q_INVOKABLE void report(int slide) const;

signals:
    void changed();

private:
    Routine init(GameplayInfoType type, QHash<QString, QUrl> replaced);

    GameplayInfoType m_type = GameplayInfoType::Album;
    QVariantList m_slides;
    bool m_failed = false;
};
