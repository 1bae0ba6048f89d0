#pragma once

#include "content/content_store.h"
#include "data/dice_world_season.h"
#include "levels/level_map.h"
#include "rewards/dialog_show_reward.h"

/** How the masters look on the map, by their ids, as the start-up load has brought it. */
struct DiceWorldMasters {
    std::map<int, ContentAsset> looks;
};

/** The scene of the dice world: a page for each season. Levels count from 1, seasons from 0. */
class DiceWorld : public LevelMap {
    Q_OBJECT
    QML_ELEMENT
    /** master, firstLevel, lastLevel, its levels' labels and the markPrefix of their content, gift, figure, home. */
    Q_PROPERTY(QVariantList seasons MEMBER m_seasons NOTIFY laidOut)
    Q_PROPERTY(int albumId MEMBER m_albumId NOTIFY laidOut) ///< -1: there is none
    Q_PROPERTY(double passed MEMBER m_passed NOTIFY moved) ///< levels; the marker stands on the one after them
    Q_PROPERTY(double glide MEMBER m_glide NOTIFY moved) ///< between the pages, while the map moves by itself; else -1
    Q_PROPERTY(int season MEMBER m_season NOTIFY changed) ///< the player's; after the last gift, the number of seasons
    Q_PROPERTY(int shown READ shown WRITE show NOTIFY changed)
    Q_PROPERTY(QVariant levelPrize READ levelPrize NOTIFY changed) ///< a RewardCard, or nothing
    Q_PROPERTY(Hint hint MEMBER m_hint NOTIFY changed)
    Q_PROPERTY(Gift gift MEMBER m_gift NOTIFY changed)
    Q_PROPERTY(bool beckons MEMBER m_beckons NOTIFY changed) ///< a newcomer is pointed at the play button

public:
    enum Hint { NoHint, MasterHint, PrizeHint };
    Q_ENUM(Hint)
    enum Gift { NoGift, Closed, Opening };
    Q_ENUM(Gift)

    explicit DiceWorld(QObject* parent = nullptr);

    int shown() const { return m_shown; }
    void show(int season);
    int prizeLevel() const;
    QVariant levelPrize() const;

    Q_INVOKABLE void onClickMaster() { setHint(m_hint == MasterHint ? NoHint : MasterHint); }
    Q_INVOKABLE void onClickPrizeInfo() { setHint(m_hint == PrizeHint ? NoHint : PrizeHint); }
    Q_INVOKABLE void hideIfClickedOutside() { setHint(NoHint); }
    Q_INVOKABLE void onClickOpenGift() { openGift(); }
    Q_INVOKABLE void onClickAlbum();

signals:
    void laidOut();
    void moved();
    void changed();
    void masterPlays(const QString& mood); ///< "Happy" or "Angry"

protected:
    void init(const userTournamentDataClass& status, const ServerObjectMap& reply) override;
    Routine startLevel() override;

private:
    const DiceWorldSeason& world() const;
    int levelCount() const;
    int seasonCount() const { return int(m_seasons.size()); }
    void layOut();
    void keepAlbum(const ServerObjectMap& reply);
    void prepareGift(const ServerObjectMap& reply);
    Routine arrive(bool hasWon);
    Routine introduce();
    Routine moveOn();
    Routine openGift();
    Routine changeSeason();
    void explainLevel();
    void setHint(Hint hint);
    void setGift(Gift gift);

    QVariantList m_seasons;
    int m_albumId = -1;
    double m_passed = 0, m_glide = -1;
    int m_season = 0, m_shown = 0;
    Hint m_hint = NoHint;
    Gift m_gift = NoGift;
    bool m_beckons = false;
    std::optional<RewardContent> m_giftContent; ///< when the win that is shown ends a season
    Routine m_speaking;
};
