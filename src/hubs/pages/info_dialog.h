#pragma once

#include "engine/component.h"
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

/** Pictures of slides that change with time, by their names: a season has a token of its own. */
class InfoPictures : public Component {
    Q_OBJECT

public:
    using Component::Component;

    QHash<QString, std::function<QUrl()>> current;
};

/**
 * Slides that explain a feature: `InfoDialog::show(game, GameplayInfoType::Album)`.
 *
 * They are content, the asset "gameplay_info_Album" under the label `gameplay_info`:
 *
 *     { "slides": [ { "titleKey": "…", "descriptionKey": "…", "InfoTexture": "trophy" } ] }
 *
 * The texture is one of the `InfoPictures`, a file of that asset, or else one of the game's own pictures.
 */
class InfoDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList slides MEMBER m_slides NOTIFY changed) ///< title, description and picture
    Q_PROPERTY(QVariantList numbers MEMBER m_numbers NOTIFY changed) ///< for the descriptions
    Q_PROPERTY(bool failed MEMBER m_failed NOTIFY changed)

public:
    InfoDialog();

    /** The numbers belong into the descriptions, as {0}. */
    static InfoDialog* show(Game& game, GameplayInfoType type, const QVariantList& numbers = {});

    Q_INVOKABLE void report(int slide) const;

signals:
    void changed();

private:
    Routine init(GameplayInfoType type);

    GameplayInfoType m_type = GameplayInfoType::Album;
    QVariantList m_slides;
    QVariantList m_numbers;
    bool m_failed = false;
};
