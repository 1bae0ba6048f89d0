#pragma once

#include "chest_data.h"
#include "rewards/dialog_show_reward.h"

#include <QPointer>

class DialogOpenChest;
class NumericUserResource;

/** What the server has drawn from a chest. */
struct ChestResult {
    int chestId = -1;
    int extraTurn = -1; ///< which of `missed` an ad earns; -1: none
    ServerObjectArray gained, missed;

    template <class Fields> void fields(Fields& field)
    {
        field(required("chest_id"), chestId);
        field("extra_turn", extraTurn);
        field(required("gained"), gained);
        field("missed", missed);
    }
};

struct MasterChestResult {
    int newMasterId = -1;

    template <class Fields> void fields(Fields& field) { field(required("newMasterID"), newMasterId); }
};

/**
 * Opens chests before the player's eyes, and hands what was in them to the reward screen.
 *
 * How many the player has is in the holdings, such as `UserResourceManager::goldChest`; opening takes them from there, and a
 * screen has only to follow that. What a kind may hold, with buttons to open it, is `DialogChestInfo`.
 */
class Chests : public Component {
    Q_OBJECT

public:
    using Component::Component;

    NumericUserResource* holder(int chestId) const; ///< null for kinds that can't be kept

    /** Gives what the player got, when the reward screen has closed; nothing when the chest stayed shut. */
    Outcome<std::vector<ResourceChange>> open(int chestId);
    /** All of a kind, straight to the reward screen. */
    void openAll(int chestId);

    // Chests that the server has opened as it sold them. What is `held` counts in the holdings already.
    void showBought(const ChestResult& result, bool held);
    void showMaster(int chestId, const MasterChestResult& result, const std::optional<NewDiceMaster>& master);

private:
    using Gain = Promise<std::vector<ResourceChange>>;

    DialogOpenChest* drop(int chestId);
    Routine askToOpen(int chestId, Gain gain);
    void reveal(DialogOpenChest* dialog, const ChestResult& result, bool held, Gain gain);
    Routine handOver(QPointer<DialogOpenChest> dialog, int chestId, RewardContent content,
        std::optional<ResourceChange> extra, Gain gain);
};
