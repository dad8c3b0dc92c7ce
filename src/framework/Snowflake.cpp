/*
 * Packs time, two ids and a running number into one integer. The lock guards the ids and the last
 * time and number used, on which each new number depends.
 */
#include "framework/Snowflake.h"

#include <chrono>
#include <stdexcept>

namespace {
constexpr std::int64_t kEpoch = 687888001020; // milliseconds from 1970 to the first number
// From the lowest bit: 12 for the running number, 5 for the machine, 5 for the data centre, then
// the time.
constexpr int kMachineShift = 12, kDatacenterShift = 17, kTimeShift = 22;
constexpr std::int64_t kMaxId = 31, kSequenceMask = 4095;
} // namespace

Snowflake::Snowflake(std::function<std::int64_t()> clock) : m_Clock(std::move(clock)) {}

Snowflake& Snowflake::Instance()
{
    static Snowflake instance([] {
        using namespace std::chrono;
        return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
    });
    return instance;
}

void Snowflake::Snowflakes(std::int64_t machineId, std::int64_t datacenterId)
{
    const std::lock_guard lock(m_Lock);
    // Both ids are tested before either is stored, so a throw changes nothing.
    if (machineId > kMaxId)
        throw std::invalid_argument("机器码ID非法");
    if (datacenterId > kMaxId)
        throw std::invalid_argument("数据中心ID非法");
    if (machineId >= 0)
        m_MachineId = machineId;
    if (datacenterId >= 0)
        m_DatacenterId = datacenterId;
}

std::int64_t Snowflake::NextId()
{
    const std::lock_guard lock(m_Lock);
    std::int64_t now = m_Clock();
    if (now < m_LastTimestamp)
        throw std::runtime_error("时间戳比上一次生成ID时时间戳还小，故异常");
    // After 4095 the mask gives 0, which within one millisecond means that its 4096 numbers are
    // used up.
    m_Sequence = now == m_LastTimestamp ? (m_Sequence + 1) & kSequenceMask : 0;
    if (now == m_LastTimestamp && m_Sequence == 0)
        while (now <= m_LastTimestamp) // all numbers of this millisecond are taken
            now = m_Clock();
    m_LastTimestamp = now;
    return (now - kEpoch) << kTimeShift | m_DatacenterId << kDatacenterShift | m_MachineId << kMachineShift |
           m_Sequence;
}
