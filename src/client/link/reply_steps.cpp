#include "reply_steps.h"

#include "analytics.h"
#include "link_log.h"

#include "engine/game.h"
#include "engine/registry.h"

void ReplySteps::add(int number, const QString& name, Step step, Need need)
{
    registerOnce(m_steps, { number, {} }, Entry { name, std::move(step), need }, "reply step");
}

void ReplySteps::share(int number, const QString& name, Step step)
{
    registerOnce(m_steps, { number, name }, Entry { name, std::move(step), Need::Optional }, "reply step");
}

bool ReplySteps::apply(const ServerObjectMap& reply) const
{
    bool complete = true;
    for (const auto& [place, entry] : m_steps) {
        const ServerObjectMap part = reply.record();
        if (entry.step(part) && part.ok()) continue;
        const QString fault = entry.name + ": " + (part.ok() ? "can't be used" : part.error());
        qCWarning(linkLog).noquote() << "Reply step" << place.first << fault;
        m_game.the<Analytics>().errorEvent(Severity::error, "reply_step:" + fault);
        if (entry.need == Need::Required) complete = false;
    }
    return complete;
}
