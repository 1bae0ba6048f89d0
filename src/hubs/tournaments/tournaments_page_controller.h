#pragma once

#include "engine/component.h"
#include "tournament_data.h"

/** The Events tab: the tournaments of one way of ranking, the best prizes first. */
class TournamentsPageController : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QList<int> tournaments READ tournaments NOTIFY tournamentsChanged) ///< their ids
    Q_PROPERTY(int rankingType READ rankingType NOTIFY rankingTypeChanged) ///< a TournamentRankingType
    Q_PROPERTY(bool sumsAreNew READ sumsAreNew NOTIFY rankingTypeChanged) ///< the player has never looked at them

public:
    explicit TournamentsPageController(Game& game);
    static TournamentsPageController* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<TournamentsPageController>(engine);
    }

    const QList<int>& tournaments() const { return m_tournaments; }
    int rankingType() const { return int(m_selectedRankingType); }
    bool sumsAreNew() const;
    Q_INVOKABLE void setRankingType(int type);

signals:
    void tournamentsChanged();
    void rankingTypeChanged();

private:
    void initialize();
    Routine followFreeEntrances();
    void countFreeEntrances();

    TournamentRankingType m_selectedRankingType = TournamentRankingType::MaxScore;
    QList<int> m_tournaments;
    int m_freeEntrances = 0;
};
