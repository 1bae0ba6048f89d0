#include "install_goldennights.h"

#include "golden_nights.h"
#include "golden_nights_analytics.h"
#include "kit/route_manager.h"
#include "kit/view_slots.h"
#include "link/reply_steps.h"

void installGoldennights(Game& game)
{
    auto& nights = game.the<GoldenNights>();
    game.the<GoldenNightsAnalytics>(); // listens to the shop
    game.the<LoginSteps>().add(90, "golden nights", [&nights](const ServerObjectMap&) {
        nights.readState();
        return true;
    });
    game.the<RouteManager>().add("Menu/GoldenNights", [&nights](const QString&) { nights.onClickGoldenNights("events"); });
    game.the<ViewSlots>().add("Events/Fixed", 30, "Goldennights/GoldenNightsRow");
}
