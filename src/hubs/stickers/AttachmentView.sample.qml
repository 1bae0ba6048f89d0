import Brisundal.Stickers

AttachmentView {
    readonly property var variants: ["masters", "none", "lost"]
    property string variant

    dialog: Attachment { open: true; masters: variant === "masters" ? [9, 16, 8, 4, 12, 19, 20, 1] : []; unanswered: variant === "lost" }
}
