import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard

/** A member in a RankingView, see `clanMemberRows`. Rank and score show only while there is a tournament. */
LeaderboardItem {
    objectName: "member" + record.userId
    ground: ClanGround { }
    ranked: record.topUserCount > 0
    medal: rank <= record.topUserCount
    note: !record.role ? "" : Texts.of(record.role) + (record.muted ? " – " + Texts.of("clan_muted") : "")
    onPressed: Sound.play("Click")
}
