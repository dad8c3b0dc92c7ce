// The turning of the lucky wheel: it speeds up, keeps its pace, slows down, and stands still on the slot that it was told
// when it was set off. Slots are 30 degrees wide and are counted against its turn; the pointer is fixed.
#pragma once

class SpinWheel
{
public:
    static constexpr int kSlots = 12;

    void Start(int slot);
    // A sixtieth of a second. False when it stands.
    bool Step();

    float Turned() const { return m_Delta; } // clockwise, 0 to 360 degrees
    int Slot() const;                        // under the pointer

private:
    enum class Phase
    {
        Stands,
        SpeedsUp,
        KeepsPace,
        SlowsDown
    };
    Phase m_Phase = Phase::Stands;
    float m_Delta = 15.f; // on the middle of a slot
    float m_Way = 0.f;    // at full speed
    float m_Speed = 0.f;  // degrees a second
    float m_Time = 0.f;   // in this phase
};
