/*
 * Reads timed events and moves a cursor along an animation, telling which moments the last step
 * went over. Advance notes where the step began and whether it went round; Passed answers from
 * that.
 */
#include "engine/anim/Timeline.h"

#include "engine/core/Text.h"

std::vector<TimedCall> TimedCall::Read(const DataNode& list)
{
    std::vector<TimedCall> calls;
    for (const DataNode& item : list.Items()) {
        const std::vector<DataNode>& parts = item.Items();
        TimedCall call;
        if (parts.size() < 2 || parts.size() > 3 || !ParseFloat(parts[0].AsText(), call.time) ||
            !parts[1].IsText() || (parts.size() == 3 && !ParseInt(parts[2].AsText(), call.argument))) {
            FieldReader::Problem(item,
                                 "an event is written as [seconds, \"Name\"] or [seconds, \"Name\", number]");
            continue;
        }
        call.name = parts[1].AsText();
        calls.push_back(std::move(call));
    }
    return calls;
}

void TimeCursor::Advance(float seconds)
{
    // The lengths of many frames don't add up exactly.
    constexpr float kTiny = 0.0001f;
    // The first step begins at -1, so that a moment at 0 counts as passed.
    m_Before = m_Begun ? time : -1.f;
    m_Begun = true;
    m_WentRound = false;
    time += seconds;
    if (time + kTiny < length)
        return;
    if (loops && length > 0.f) {
        m_WentRound = true;
        // With a length of 1, 0.9 plus 0.3 lands near 0.2.
        time = std::max(0.f, std::fmod(time + kTiny, length) - kTiny);
    } else {
        time = length;
        ended = !loops;
    }
}

bool TimeCursor::Passed(float moment) const
{
    // After going round from 0.9 to 0.2, moments at 0.95 and 0.1 count, but 0.5 doesn't.
    return m_WentRound ? moment > m_Before || moment <= time : moment > m_Before && moment <= time;
}
