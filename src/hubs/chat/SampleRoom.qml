import QtQuick
import Brisundal.Data

/** Stands in for a ChatRoom in samples, with what is hardest to show. */
QtObject {
    property bool crowded: false ///< many talk: the others have cards, and the player's lines marks
    property bool empty: false
    property string draft
    property bool frozen: false
    property bool picking: false

    readonly property var lines: empty ? [] : [
        { id: 0, kind: "notice", text: "♦ ♦ ♦", own: false, age: "", mark: "none" },
        said("Mira", "Good game! 🎲🎉"),
        said("", "سلام! امروز 3 تا Quorvo آوردم، باورت می‌شه؟"),
        said("Bartholomew Featherstone", "<b>bold</b> &amp; <img src='x'> isn't markup, و این فارسی است."),
        said("نیلوفر", "Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichen", false),
        said("", "ok"),
        Object.assign(said("", "One more?", false), { mark: crowded ? "pending" : "none" })
    ].slice(crowded ? 0 : 1).reverse()

    function card(name) {
        return { name, level: Texts.number(12), picture: "", clanLogo: -1, premium: name.length === 4, me: false,
            layers: ["avatar/face_" + name.length % 5, "avatar/eye_5", "avatar/mouth_0", "avatar/hair_" + name.length % 9] }
    }
    function said(name, text, opensRun = true) {
        return { id: 0, kind: "text", text, own: !name, opensRun, age: Texts.duration(300), mark: crowded && !name ? "delivered" : "none",
            card: crowded && name ? card(name) : undefined }
    }
}
