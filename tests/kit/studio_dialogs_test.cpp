#include "kit/dialog_message.h"
#include "kit/message_dialog.h"
#include "support/stage.h"

#include <QSignalSpy>
#include <QTest>

using Mode = DialogShowMode;

/** Dialogs by name, and the order in which they came. */
struct Library : Stage {
    void show(const QString& name, Mode mode = Mode::OnTop, int priority = 0)
    {
        studio.showDialog<MessageDialog>({ mode, priority }, [=, this](MessageDialog& dialog) {
            came += name;
            dialogs[name] = &dialog;
        });
    }
    void close(const QString& name)
    {
        dialogs[name]->close();
        pass(1);
    }

    StudioDialogManager& studio = game.the<StudioDialogManager>();
    DialogManager& layer = game.the<DialogManager>();
    QString came;
    QHash<QString, QPointer<MessageDialog>> dialogs;
};

class StudioDialogsTest : public QObject {
    Q_OBJECT

private slots:
    void oneMovesAtATimeAndThoseThatWaitGoByPriority()
    {
        Library library;
        QSignalSpy over(&library.studio, &StudioDialogManager::allDialogsClosed);
        library.show("a");
        library.show("z", Mode::ShowAfterAll, 9);
        library.show("p", Mode::Queue, 1);
        library.show("q", Mode::Queue, 1);
        library.show("b");
        QCOMPARE(library.came, "a");
        library.pass(1);
        QCOMPARE(library.came, "ab");

        library.close("b"); // p can't come yet, and goes behind q
        library.show("v", Mode::Queue, 5);
        for (const char* name : { "a", "v", "q", "p" })
            library.close(name);
        QCOMPARE(library.came, "abvqpz");
        QVERIFY(over.isEmpty() && library.layer.isBusy());
        library.close("z");
        QVERIFY(over.size() == 1 && !library.layer.isBusy());
    }

    void aDialogThatEndsInMidShowHoldsNobodyUp()
    {
        Library library;
        library.show("a");
        library.show("b");
        delete library.dialogs["a"];
        QCOMPARE(library.came, "ab");
        library.show("c", Mode::ReplaceCurrent);
        library.pass(1);
        QVERIFY(!library.dialogs["b"] && library.dialogs["c"]->isTop());

        library.show("d");
        library.show("e", Mode::Queue);
        library.layer.closeAll();
        library.pass(1);
        QCOMPARE(library.came, "abcd");
        QVERIFY(!library.layer.hasAny() && library.studio.isIdle());
    }

    void theBackKeyGoesToWhatLiesOnTopAndClosesItOnce()
    {
        Library library;
        library.show("a");
        library.pass(1);
        MessageDialog& studio = *library.dialogs["a"];
        QSignalSpy closes(&studio, &BaseDialog::closed);
        QPointer box = DialogMessage::show(library.game, { .message = "rate" });
        library.pass(1);
        QVERIFY(box->isTop() && !studio.isTop());
        QVERIFY(library.layer.back() && library.layer.back());
        library.pass(1);
        QVERIFY(!box && studio.isTop());

        studio.lockInput(true);
        library.layer.back();
        studio.dismiss();
        QVERIFY(closes.isEmpty());
        studio.lockInput(false);
        QVERIFY(library.layer.back() && library.layer.back());
        library.pass(1);
        QCOMPARE(closes.size(), 1);
        QVERIFY(!library.layer.back());
    }
};

QTEST_GUILESS_MAIN(StudioDialogsTest)
#include "studio_dialogs_test.moc"
