#pragma once

// Enumerations whose names travel: to analytics, to the server, into the labels of downloaded content. See wire/names.h.

enum class Currency {
    none,
    gem,
    exp,
    token,
    chest,
    diceWorldTicket,
    prizeRoadTicket,
    goldenNightTicket,
    wheel,
    VelmoraCoin,
    snakeLadderToken,
    Ticket,
};

/** Where a grant comes from. */
enum class ResourceSource {
    Gift,
    Shop,
    Game,
    Reward,
    PrizeRoad,
    DiceWorld,
    Chest,
    GiftGrab,
    Realtime,
    Bundle,
    Mission,
    Avatar,
    PrizeLadder,
    Solitaire,
    Booster,
    Clan,
    BattlePass,
    JourneyProgress,
    VelmoraShop,
    LiveEvents,
    WinProgression,
    RaceEvent,
};

/** The player's group in A/B tests. */
enum class TestGroup { None, Group1, Group2, Group3, Group4, Group5 };

/** The app store that a build is published in. */
enum class StoreType { CafeBazaar, Myket, GooglePlay, AppStore, Velmora };
