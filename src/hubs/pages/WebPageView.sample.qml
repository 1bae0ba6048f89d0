import QtQuick
import Brisundal.Pages

WebPageView {
    dialog: WebViewDialog { open: true; title: "support" }
}
