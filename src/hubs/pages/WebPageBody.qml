import QtQuick
import QtWebEngine
import Brisundal.Engine
import Brisundal.Kit
import Brisundal.Pages

/** What a `WebPageLoader` shows. Name that one, never this: whoever imports the engine starts it. */
Item {
    id: body

    required property var dialog ///< a WebViewDialog, or another that answers like one
    property bool failed: false
    property bool refused: false ///< the site says no, on a page of its own
    readonly property int loadProgress: engine.loadProgress

    signal loaded(url address)

    anchors.fill: parent
    onLoadProgressChanged: if (loadProgress > 90) paper.opacity = 1 // a page shows by then, however long its pictures take

    function again() {
        failed = false
        engine.url = dialog.page
        engine.reload()
    }

    WebEngineView {
        id: engine

        anchors.fill: parent
        backgroundColor: "transparent"
        enabled: !body.failed // a gateway's page may lie unseen under the notice
        url: body.dialog.page
        zoomFactor: 2.7 // a page takes the screen for 400 of its own units
        settings.showScrollBars: false
        settings.errorPageEnabled: false
        settings.localContentCanAccessFileUrls: false
        settings.unknownUrlSchemePolicy: WebEngineSettings.AllowAllUnknownUrlSchemes // a message needs no tap; none of them is opened
        profile: WebEngineProfile {
            offTheRecord: true
            Component.onCompleted: if (body.dialog.userAgent) httpUserAgent = body.dialog.userAgent
        }
        onContextMenuRequested: (request) => request.accepted = true
        onNewWindowRequested: (request) => { // any frame may ask, so it is no way to send a message
            if (request.userInitiated && /^https?:/.test(request.requestedUrl)) url = request.requestedUrl
        }
        onJavaScriptConsoleMessage: { }
        onJavaScriptDialogRequested: (request) => { // the page stands still until its answer, or its end
            request.accepted = true
            if (request.type === JavaScriptDialogRequest.DialogTypeBeforeUnload) return request.dialogAccept() // it holds nobody
            if (!body.dialog.open) return
            const buttons = request.type === JavaScriptDialogRequest.DialogTypeAlert ? ["ok"] : ["cancel", "ok"]
            const typed = request.type === JavaScriptDialogRequest.DialogTypePrompt ? request.defaultText : undefined
            const box = PageQuestions.ask(body.dialog, request.securityOrigin, request.message, buttons, typed)
            box.finished.connect((pressed) => {
                if (!body.dialog.open) return // Qt 6.4 crashes when a page goes on while it is taken away
                if (buttons[pressed] === "ok") request.dialogAccept(box.typed ?? "")
                else request.dialogReject()
            })
        }
        onNavigationRequested: (request) => {
            const may = request.isMainFrame ? body.dialog.mayNavigateTo(request.url) : body.dialog.mayEmbed(request.url)
            if (!may) request.reject()
        }
        onLoadingChanged: (info) => {
            if (info.url.toString().startsWith("brisundal:")) return
            if (info.status === WebEngineView.LoadStartedStatus) {
                body.dialog.log("CallOnStarted", info.url)
            } else if (info.status === WebEngineView.LoadSucceededStatus) {
                body.dialog.log("CallOnLoaded", info.url)
                body.refused = false
                body.loaded(info.url)
                body.dialog.log("CallFromJS", "ua=" + profile.httpUserAgent) // asking the page crashes Qt 6.4 when it closes meanwhile
            } else if (info.status === WebEngineView.LoadFailedStatus) {
                const status = info.errorDomain === WebEngineLoadingInfo.HttpStatusCodeDomain ? info.errorCode : 0
                const isHttp = status || info.errorDomain === WebEngineLoadingInfo.HttpErrorDomain
                body.dialog.log(isHttp ? "CallOnHttpError" : "CallOnError", status || info.errorString)
                body.refused = status && status < 500 // from there on a gateway may speak, and not to players
                body.failed = !body.refused
                if (body.refused) body.loaded(info.url)
            }
        }
    }
    Rectangle { // for pages without a ground of their own. It comes slowly: before a dark one is drawn, white would flash
        id: paper
        z: -1
        anchors.fill: parent
        opacity: 0
        Behavior on opacity { NumberAnimation { duration: 600; easing.type: Easing.InCubic } }
    }
    Shortcut { // a touched page has the keys, and would keep this one
        sequences: ["Back", "Esc"]
        enabled: engine.activeFocus && !InputBlocker.blocked
        onActivated: Dialogs.back()
    }
}
