import QtQuick
import Brisundal.Data
import Brisundal.Tournaments

RewardRangesView {
    function card(picture, amount) { return { picture, amount, label: "", layers: [], remoteKind: -1, remoteNumber: -1, copies: 1, chest: false } }

    dialog: LeaderboardRewardDialog { open: true }
    info: Texts.of("leaderboard_reward_info", 1, 5)
    ranges: [
        { title: Texts.of("reward_range_title", 6, 10), rewards: [card("coin", 300), card("gem", 150), card("ticket", 2)] },
        { title: Texts.of("reward_range_title", 11, 100), rewards: [card("gem", 30), card("ticket", 1)] },
        { title: Texts.of("reward_range_rest_title", 101), rewards: [card("gem", 5)] }
    ]
}
