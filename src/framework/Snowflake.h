// Unique 64-bit numbers that rise with time: the millisecond, the data centre, the machine and a running
// number.
#pragma once

#include <cstdint>
#include <functional>
#include <mutex>

class Snowflake
{
public:
    // The clock gives milliseconds since 1970.
    explicit Snowflake(std::function<std::int64_t()> clock);
    static Snowflake& Instance();

    // Ids from 0 to 31; a negative one stays as it was. Throws std::invalid_argument for one above.
    void Snowflakes(std::int64_t machineId, std::int64_t datacenterId);
    // From any thread. Throws std::runtime_error when the clock has gone back.
    std::int64_t NextId();

private:
    std::function<std::int64_t()> m_Clock;
    std::mutex m_Lock;
    std::int64_t m_MachineId = 0, m_DatacenterId = 0, m_Sequence = 0, m_LastTimestamp = -1;
};
