#include "least_replies.h"

#include "log_ear.h"

static ServerValue without(const QStringList& keys, const ServerValue& value, QStringList& left)
{
    if (const auto* list = std::get_if<ServerObjectArray>(&value)) {
        ServerObjectArray rest;
        for (int index = 0; index < list->size(); ++index)
            rest.add(without(keys, *list->find(index), left));
        return rest;
    }
    const auto* map = std::get_if<ServerObjectMap>(&value);
    if (!map) return value;
    ServerObjectMap rest;
    for (const QString& key : map->keys())
        if (keys.contains(key))
            left.removeOne(key);
        else
            rest.put(key, without(keys, *map->find(key), left));
    return rest;
}

bool addLeastReplies(
    const QString& walk, const std::function<void(Walk&)>& steps, const OptionalKeys& optional, Walk::Line line)
{
    const auto takeWithout = [=](Walk& walk) {
        const LogEar log;
        walk.server().situations.unnumbered = true;
        const auto left = std::make_shared<OptionalKeys>(optional);
        walk.server().situations.damage = [=](const QString& name, const ServerObjectMap& message) {
            const auto error = message.record().get<QString>("error");
            if (!error.isEmpty() && error != "none") return message; // a refusal has to say why
            return std::get<ServerObjectMap>(without(optional.value(name), message, (*left)[name]));
        };
        steps(walk);
        QCOMPARE(log.heardOf({ "Reply step", "service_exception" }), QStringList());
        QStringList unseen;
        for (const auto& [name, keys] : left->asKeyValueRange())
            for (const QString& key : keys)
                unseen << name + '.' + key;
        walk.check(unseen.isEmpty(), "Never sent anyway: " + unseen.join(", "), line);
    };
    return KnownWalk::add(walk + ".least", takeWithout, line);
}
