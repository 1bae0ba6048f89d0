import QtQuick
import Brisundal.Data

/** For samples: what a TournamentBanner tells its view. `folder` holds the tournaments' artwork. */
QtObject {
    property url folder

    readonly property var colors: ({ color: "#28D9EE", lightColor: "#A6FBFF", boardHigh: "#0F588D", boardLow: "#122E63" })

    function card(title, more = {}) {
        const pack = folder + "/tournament_pack_" + title + "/"
        return Object.assign({
            title, colors, phase: "running", until: new Date(Date.now() + 1.5e7), requiredLevel: 0, unfinished: false,
            entrance: { tickets: 2, free: false, takesGoldenTicket: true }, badge: "", tokens: 0, coins: Texts.number(1250), winners: Texts.number(20),
            banner: pack + "banner.jpg", background: pack + "background.jpg", hero: pack + "hero.png"
        }, more)
    }
}
