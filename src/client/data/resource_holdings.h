#pragma once

#include "engine/game.h"
#include "resource_holders.h"

#include <map>

/**
 * Rewards that the server has given and that the player is still being shown.
 *
 * Made by `UserResourceManager::grant` when the reply comes, applied when the showing ends. What the server has told of
 * the holdings in between counts the reward already, so that part isn't applied again.
 */
struct ResourceGrant {
    std::vector<ResourceChange> changes;
    int update = 0; ///< the number of the last update from the server before it
};

/**
 * All that the player holds: one holder for each resource.
 *
 * The holders that the game knows by name exist from the start, so that others can keep them and listen. Whatever else
 * the server gives is held as an amount until the next login.
 */
class UserResourceManager : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(NumericUserResource* gem MEMBER gem CONSTANT)
    Q_PROPERTY(NumericUserResource* ticket MEMBER ticket CONSTANT)
    Q_PROPERTY(NumericUserResource* diceToken MEMBER diceToken CONSTANT)
    Q_PROPERTY(NumericUserResource* prizeRoadTicket MEMBER prizeRoadTicket CONSTANT)
    Q_PROPERTY(NumericUserResource* diceWorldTicket MEMBER diceWorldTicket CONSTANT)
    Q_PROPERTY(NumericUserResource* silverChest MEMBER silverChest CONSTANT)
    Q_PROPERTY(NumericUserResource* goldChest MEMBER goldChest CONSTANT)
    Q_PROPERTY(NumericUserResource* rubyChest MEMBER rubyChest CONSTANT)
    Q_PROPERTY(MixedUserResource* snakeAndLadderToken MEMBER snakeAndLadderToken CONSTANT)
    Q_PROPERTY(TimelyUserResource* goldenTicket MEMBER goldenTicket CONSTANT)

    struct Predefined {
        UserResource* holder;
        ResourceCategory category;
        QString title;
    };
    Game& m_game;
    std::vector<Predefined> m_predefined;

public:
    explicit UserResourceManager(Game& game);
    static UserResourceManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<UserResourceManager>(engine); }

    /** A holder for the resource of that category and title, from the next login on. */
    template <class Holder> Holder* predefine(const QString& title, ResourceCategory category = ResourceCategory::general)
    {
        auto* holder = new Holder(m_game);
        holder->setParent(this);
        m_predefined.push_back({ holder, category, title });
        return holder;
    }

    NumericUserResource* const gem = predefine<NumericUserResource>("gem");
    NumericUserResource* const exp = predefine<NumericUserResource>("exp");
    NumericUserResource* const ticket = predefine<NumericUserResource>("ticket");
    NumericUserResource* const diceToken = predefine<NumericUserResource>("diceToken");
    NumericUserResource* const prizeRoadTicket = predefine<NumericUserResource>("prizeRoadTicket");
    NumericUserResource* const diceWorldTicket = predefine<NumericUserResource>("diceWorldTicket");
    NumericUserResource* const silverChest = predefine<NumericUserResource>("silverChest", ResourceCategory::chest);
    NumericUserResource* const goldChest = predefine<NumericUserResource>("goldChest", ResourceCategory::chest);
    NumericUserResource* const rubyChest = predefine<NumericUserResource>("rubyChest", ResourceCategory::chest);
    MixedUserResource* const snakeAndLadderToken = predefine<MixedUserResource>("snakeAndLadderToken");
    TimelyUserResource* const goldenTicket = predefine<TimelyUserResource>("goldenTicket");
    CollectableUserResource* const avatar = predefine<CollectableUserResource>("avatar", ResourceCategory::avatar);
    CollectableUserResource* const diceMaster
        = predefine<CollectableUserResource>("diceMaster", ResourceCategory::diceMaster);
    CollectableUserResource* const diceCover = predefine<CollectableUserResource>("diceCover", ResourceCategory::diceCover);

    /** A login: every holder is emptied and bound to the new catalogue. */
    void initialize();
    /** What the server tells of the holdings. Amounts are replaced, collectables are added, the rest stays as it is. */
    void initializeUser(const std::vector<UserResourceDTO>& records);

    /** Applies rewards at once, but for those that are no holdings. A change of no resource ends the list. */
    void applyResourceList(const std::vector<ResourceChange>& changes);
    ResourceGrant grant(const std::vector<ResourceChange>& changes) const { return { changes, m_update }; }
    void applyGrant(const ResourceGrant& grant);

    UserResource* holder(int resourceId) const; ///< null when nothing is held in it

private:
    using Held = std::pair<int, int>; // a resource, and which one if it is a collectable

    static Held held(const Resource& resource, std::optional<int> collectableId);
    UserResource& holderOf(const Resource& resource);

    std::map<int, UserResource*> m_userResources; // by resource id
    std::vector<std::unique_ptr<UserResource>> m_others; // those of them that aren't predefined
    int m_update = 0; // the number of the last update from the server
    int m_login = 0; // the number of the last one that was a login
    std::map<Held, int> m_updatedBy;
};
