#pragma once

#include "engine/component.h"
#include "purchases/shop_catalogue.h"

/**
 * Decides which offer has the banner of the home page: each gets one turn, ever, with a pause after it.
 *
 * Turns and pauses go by the server's clock and outlast the run.
 */
class OfferBannerController : public Component {
    Q_OBJECT

public:
    explicit OfferBannerController(Game& game);

    /** The offer to show now, if any; asking may begin its turn. The carousel is refreshed when a turn or a pause ends. */
    const shopBundleClass* shouldCreate();

private:
    double secondsLeftOfTurn() const; ///< below 0 after its end
    bool turnRuns() const { return secondsLeftOfTurn() > 1; }
    bool wasShown(const shopBundleClass& offer) const;
    const shopBundleClass* choose() const;
    Routine refreshIn(double wait, bool endsPause);

    Routine m_next;
};
