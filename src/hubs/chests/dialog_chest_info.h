#pragma once

#include "chest_data.h"
#include "kit/base_dialog.h"

#include <QVariantList>

/** What a kind of chest may hold, and the way to one: open it, open all, get more, or buy it. */
class DialogChestInfo : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_name NOTIFY filled)
    Q_PROPERTY(QString model MEMBER m_model NOTIFY filled)
    Q_PROPERTY(QString turns MEMBER m_turns NOTIFY filled)
    Q_PROPERTY(QVariantList lines MEMBER m_lines NOTIFY filled) ///< each with "picture", "amount" and "chance"
    Q_PROPERTY(int chestCount MEMBER m_chestCount NOTIFY filled) ///< -1: it is for sale
    Q_PROPERTY(int price MEMBER m_price NOTIFY filled) ///< money

public:
    DialogChestInfo();

    /** For the chests that the player holds, which may be none. */
    static void show(Game& game, int chestId);
    static void showForSale(Game& game, int chestId, int price, std::function<void()> buy);

    Q_INVOKABLE void openOne();
    Q_INVOKABLE void openAll();
    /** Buys it, or leads a player who has none to where they are sold. */
    Q_INVOKABLE void get();

signals:
    void filled();

private:
    void describe(int chestId);

    int m_chestId = -1;
    QString m_name, m_model, m_turns;
    QVariantList m_lines;
    int m_chestCount = -1;
    int m_price = 0;
    std::function<void()> m_buy;
};
