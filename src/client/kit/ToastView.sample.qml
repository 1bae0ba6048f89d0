import QtQuick
import Brisundal.Kit

Item {
    ToastView { }
    Component.onCompleted: Toast.show("no_answer")
}
