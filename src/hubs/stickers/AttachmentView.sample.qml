import Brisundal.Stickers

AttachmentView {
    dialog: Attachment { open: true }
}
