import QtQuick
import QtMultimedia
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pages

/** A video in the dark, and at its end the offer to see it again. */
PageFrame {
    id: view

    function play() {
        player.source = ""
        player.source = dialog.videoUrl
        if (dialog.videoUrl.toString()) player.play()
    }

    objectName: "video"
    title: Texts.of(dialog.title)
    ground: Theme.bar
    Component.onCompleted: {
        Sound.pauseAll()
        play()
    }
    Component.onDestruction: Sound.unpauseAll()

    Connections {
        target: view.dialog
        function onPlayVideo() { view.play() }
        function onClosed() { player.stop() }
    }
    MediaPlayer {
        id: player
        videoOutput: screen
        audioOutput: AudioOutput { }
        onErrorOccurred: (error, message) => view.dialog.onError(message)
        onMediaStatusChanged: if (mediaStatus === MediaPlayer.EndOfMedia) view.dialog.onEnded()
        onPositionChanged: (position) => {
            if (playbackState !== MediaPlayer.PlayingState || position === 0) return
            view.dialog.time = position / 1000
            if (view.dialog.state === DialogVideoPlayer.Waiting) view.dialog.onStarted()
        }
    }
    VideoOutput {
        id: screen
        anchors.fill: parent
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
