import QtQuick
import Brisundal.Leaderboard

/** For samples: made-up clans, and a ranking of made-up members. */
SampleRanking {
    property int topUserCount: 5

    function clan(id) {
        const names = ["Lucky Stars", "The Magnificent Wednesday Club", "شیرهای پارس", "<b>Zar</b> Ustaları"]
        return { id, name: names[id % 4], logo: id, type: id % 2 ? "close" : "open", requiredLevel: 5 + 5 * id, memberCount: 48 - 3 * id,
            description: "We play every tournament, and we play to win.\nBe kind, be active,\nand roll a Quorvo now and then!", maxUserCount: 50,
            score: Math.round(25000 / (id + 1)), rank: id + 1, wins: id < 5, mine: id === 3 }
    }
    function clans(count) { return Array.from({ length: count }, (_, id) => clan(id)) }
    function member(rank) {
        return Object.assign(row(rank), { role: ["member", "leader", "co_leader"][rank] ?? "member", muted: rank === 5, topUserCount,
            actions: ["promote", "mute", "kick"] }, topUserCount ? {} : { prizes: [] })
    }
    function showMembers() { show([1, 2, 3, 4, 5, 6, 7].map(member), playerRank) }

    playerRank: 4
}
