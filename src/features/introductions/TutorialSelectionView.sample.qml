import Brisundal.Introductions

TutorialSelectionView {
    offersPractice: true
    dialog: TutorialSelection { open: true }
}
