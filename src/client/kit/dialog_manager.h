#pragma once

#include "base_dialog.h"

#include <QAbstractListModel>
#include <QPointer>
#include <algorithm>
#include <deque>
#include <functional>

/** How a dialog comes in while others are open. */
enum class DialogShowOption {
    ReplaceCurrent, ///< it takes the topmost one's place
    OnTop,
    Queue, ///< it waits, and takes the place of the next dialog that closes
    ShowAfterAll, ///< it waits until the last open dialog closes
};

/**
 * The game's stack of dialogs: it shows them in order, lets some wait for others, and closes them.
 *
 * It also answers whether the game is busy with something that a player shouldn't be torn out of: an open dialog, or
 * any condition that a feature has registered. Whoever wants to open something unasked uses `showAfterDialogs`.
 */
class DialogManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(Dialogs)
    QML_SINGLETON
    Q_PROPERTY(QAbstractItemModel* shown READ shown CONSTANT)
    Q_PROPERTY(bool showing READ isShowing NOTIFY showingChanged)

public:
    explicit DialogManager(Game& game);
    ~DialogManager() override;
    static DialogManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<DialogManager>(engine); }

    /** Shows a T, which `fill` prepares just before it comes in. Null when it has to wait. */
    template <class T> T* spawn(DialogShowOption option = DialogShowOption::OnTop, std::function<void(T&)> fill = {})
    {
        if (mustWait(option)) {
            wait(option, [=, this] { spawn<T>(DialogShowOption::ReplaceCurrent, fill); });
            return nullptr;
        }
        const auto isOfKind = [](BaseDialog* dialog) { return qobject_cast<T*>(dialog); };
        const auto uppermost = std::find_if(m_opened.rbegin(), m_opened.rend(), isOfKind);
        if (uppermost != m_opened.rbegin() && uppermost != m_opened.rend()) drop(**uppermost); // it comes back on top, anew
        auto made = std::make_unique<T>();
        made->setParent(this);
        T& dialog = game().add(std::move(made), fill);
        arrange(dialog, option);
        return &dialog;
    }
    /** The same, for a dialog that makes no sense twice: null also when a T is open. */
    template <class T> T* spawnOnce(DialogShowOption option = DialogShowOption::OnTop, std::function<void(T&)> fill = {})
    {
        if (mustWait(option)) {
            wait(option, [=, this] { spawnOnce<T>(DialogShowOption::ReplaceCurrent, fill); });
            return nullptr;
        }
        return opened<T>() ? nullptr : spawn<T>(option, fill);
    }

    /** The lowest open T, or null. */
    template <class T> T* opened() const
    {
        for (BaseDialog* dialog : m_opened)
            if (auto* found = qobject_cast<T*>(dialog); found && !dialog->m_leaving) return found;
        return nullptr;
    }

    bool isShowing() const { return topmost(); }
    BaseDialog* topmost() const; ///< the one that takes input, or null
    bool hasAny() const; ///< open or waiting

    void close(BaseDialog& dialog);
    /** The back key: closes the topmost dialog when it allows that. False when none is on the screen to hold the key. */
    Q_INVOKABLE bool back();
    /** For a `BackArea`: the key closes what lies over it, not the screen below, for as long as it is `held`. */
    Q_INVOKABLE void giveBackKeyTo(QObject* area) { m_backArea = area; }
    /** For whoever lies over all dialogs: it gets the key first, and tells whether it has kept it. */
    void keepBackKey(std::function<bool()> keeps) { m_keepsBackKey = std::move(keeps); }
    /** At once, with all that waits. */
    void closeAll();
    /** Holds back the dialogs that wait, or lets the next one come. */
    void toggleQueueCheck(bool enable);

    /** Registers a reason, other than an open dialog, not to open anything unasked. */
    void addBusyCondition(std::function<bool()> isBusy) { m_busyConditions.push_back(std::move(isBusy)); }
    bool isBusy() const;
    /** Runs an action once the player is free: nothing open, nothing busy, and a breath later still so. */
    Routine showAfterDialogs(std::function<void()> action);

    QAbstractItemModel* shown() const;

    // ---- for the `StudioDialogManager`, which orders its dialogs itself and shows them here

    struct Guest {
        virtual bool isShowingAnyDialog() const = 0;
        virtual void closeTopDialog() = 0;
    };
    void host(Guest& guest) { m_guest = &guest; }
    void addGuest(BaseDialog& dialog);
    void guestLeaves(BaseDialog& dialog);
    void removeGuest(BaseDialog* dialog, bool isDestroyed);

signals:
    void dialogOpened(BaseDialog* dialog);
    void dialogClosed(BaseDialog* dialog);
    void allClosed(); ///< by `closeAll`: whoever keeps a dialog waiting elsewhere gives it up, too
    void showingChanged();

private:
    class Shown;
    using Showing = std::function<void()>;

    bool mustWait(DialogShowOption option) const;
    void wait(DialogShowOption option, Showing showing);
    bool release(bool lastCloses);
    void arrange(BaseDialog& dialog, DialogShowOption option);
    void rearrange();
    void drop(BaseDialog& dialog);
    void beginToLeave(BaseDialog& dialog);
    Routine comeIn(BaseDialog* dialog, BaseDialog* replaced);
    Routine leave(BaseDialog* dialog);

    std::unique_ptr<Shown> m_shown; ///< what is on the screen, also what is on its way out
    std::vector<BaseDialog*> m_opened; ///< from the bottom to the top
    Guest* m_guest = nullptr;
    std::vector<BaseDialog*> m_guests;
    std::deque<Showing> m_pending, m_queued;
    std::vector<std::function<bool()>> m_busyConditions;
    std::function<bool()> m_keepsBackKey;
    QPointer<QObject> m_backArea;
    int m_coming = 0; ///< dialogs that come in
    bool m_checkQueue = true;
};
