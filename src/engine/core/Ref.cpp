#include "engine/core/Ref.h"

#include <vector>

namespace {
struct Slots
{
    std::vector<std::uint32_t> generations{0}; // slot 0 is nobody's
    std::vector<std::uint32_t> free;
};
// Never destroyed: objects with process-long life forget themselves during exit.
Slots& TheSlots()
{
    static Slots* slots = new Slots;
    return *slots;
}
} // namespace

std::uint32_t Trackable::Slot() const
{
    if (m_Slot == kNone) {
        Slots& slots = TheSlots();
        if (slots.free.empty()) {
            m_Slot = static_cast<std::uint32_t>(slots.generations.size());
            slots.generations.push_back(0);
        } else {
            m_Slot = slots.free.back();
            slots.free.pop_back();
        }
    }
    return m_Slot;
}

std::uint32_t Trackable::Generation(std::uint32_t slot)
{
    return TheSlots().generations[slot];
}

void Trackable::Forget()
{
    if (m_Slot != kNone && m_Slot != kForgotten) {
        ++TheSlots().generations[m_Slot];
        TheSlots().free.push_back(m_Slot);
    }
    m_Slot = kForgotten;
}
