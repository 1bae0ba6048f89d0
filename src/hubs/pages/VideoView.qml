import QtQuick
import QtMultimedia
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pages

/** A video in the dark, and at its end the offer to see it again. */
PageFrame {
    id: view

    objectName: "video"
    title: Texts.of(dialog.title)
    ground: Theme.bar
    Component.onCompleted: {
        Sound.pauseAll()
        player.play(dialog.videoUrl)
    }
    Component.onDestruction: Sound.unpauseAll()

    Connections {
        target: view.dialog
        function onPlayVideo() { player.play(view.dialog.videoUrl) }
        function onClosed() { player.stop() }
    }
    FilmPlayer {
        id: player
        screen: picture.item?.videoSink ?? null
        onFailed: (message) => view.dialog.onError(message)
        onEnded: view.dialog.onEnded()
        onMoved: (seconds) => {
            view.dialog.time = seconds
            if (view.dialog.state === DialogVideoPlayer.Waiting) view.dialog.onStarted()
        }
    }
    Loader {
        id: picture
        anchors.fill: parent
        active: view.dialog.state !== DialogVideoPlayer.Waiting
        sourceComponent: VideoOutput { }
    }
    WaitingIndicator { visible: view.dialog.state === DialogVideoPlayer.Waiting }
    Rectangle {
        anchors.fill: parent
        visible: view.dialog.state === DialogVideoPlayer.Ended
        color: Qt.alpha(Theme.shade, 0.7)

        Picture {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: again.top; bottomMargin: Theme.margin }
            name: "video"
            size: 300
        }
        GameButton {
            id: again
            objectName: "again"
            anchors.centerIn: parent
            text: Texts.of("watch_again")
            picture: "refresh"
            ground: Theme.go
            onClicked: view.dialog.onPlayAgainClicked()
        }
    }
}
