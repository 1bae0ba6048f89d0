import QtQuick
import Brisundal.Wintrack

Item {
    id: sample

    function track(progress, goal, picture, amount, loading) {
        const reward = { picture: picture, amount: amount, layers: [], remoteKind: -1, copies: 1, label: "" }
        return { progress: progress, shownProgress: progress, goal: goal, reward: reward, loading: loading, deadline: new Date(Date.now() + 7.2e7) }
    }

    WinTrackCard { x: 24; y: 60; track: sample.track(2, 3, "ticket", 2, false) }
    WinTrackCard { x: 552; y: 60; track: sample.track(10, 10, "gem", 250, true) }
    WinTrackPanel { x: 88; y: 280; track: sample.track(2, 3, "ticket", 2, false) }
    WinTrackPanel { x: 88; y: 560; track: sample.track(10, 10, "gem", 250, true) }
}
