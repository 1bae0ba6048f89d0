import Brisundal.Stickers

AttachmentView {
    readonly property var variants: ["none", "lost"]
    property string variant

    dialog: Attachment { open: true; unanswered: variant === "lost" }
}
