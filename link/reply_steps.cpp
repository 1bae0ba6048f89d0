#include "reply_steps.h"

#include "analytics.h"
#include "link_log.h"

#include "engine/game.h"

void ReplySteps::add(int number, const QString& name, Step step, Need need)
{
    Q_ASSERT(!m_steps.contains(number));
    m_steps.insert({ number, { name, std::move(step), need } });
}

bool ReplySteps::apply(const ServerObjectMap& reply) const
{
    bool complete = true;
    for (const auto& [number, entry] : m_steps) {
        const ServerObjectMap part = reply.record();
        if (entry.step(part) && part.ok()) continue;
        const QString fault = entry.name + ": " + (part.ok() ? "can't be used" : part.error());
        qCWarning(linkLog).noquote() << "Reply step" << number << fault;
        m_game.the<Analytics>().errorEvent(Severity::error, "reply_step:" + fault);
        if (entry.need == Need::Required) complete = false;
    }
    return complete;
}
