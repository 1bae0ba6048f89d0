import Brisundal.Studio

PlatformView {
    dialog: WebViewPanel { open: true }
    slow: true
}
