import Brisundal.Introductions

TutorialSelectionView {
    dialog: TutorialSelection { open: true }
}
