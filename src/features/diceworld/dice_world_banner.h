#pragma once

#include "tournaments/tournament_banner.h"

/** The dice world's card in the carousel: it looks like a tournament's, and is reported as a feature's. */
class DiceWorldBannerController : public TournamentBanner {
    Q_OBJECT
    QML_ELEMENT

public:
    using TournamentBanner::TournamentBanner;

protected:
    void reportClick(const TournamentController&) override;
};
