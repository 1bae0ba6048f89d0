import Brisundal.Settings

LanguageView {
    dialog: ChangeLanguageDialog { open: true }
}
