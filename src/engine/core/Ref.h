// A reference that may outlive its target. A Ref<T> reads as missing once its object is destroyed, so it can
// be kept across frames, in lists and in callbacks. Only things derived from Trackable can be the target;
// T itself may be any of their bases, an interface too.
#pragma once

#include <concepts>
#include <cstdint>

class Trackable
{
public:
    Trackable() = default;
    Trackable(const Trackable&) {}
    Trackable& operator=(const Trackable&) { return *this; }

    // From now on every reference to it reads as missing, new ones too.
    void Forget();
    bool IsForgotten() const { return m_Slot == kForgotten; }

protected:
    ~Trackable() { Forget(); }

private:
    template <class T>
    friend class Ref;
    static constexpr std::uint32_t kNone = 0, kForgotten = ~0u;
    // A slot is taken only when somebody first refers to the object.
    std::uint32_t Slot() const;
    static std::uint32_t Generation(std::uint32_t slot);
    mutable std::uint32_t m_Slot = kNone;
};

template <class T>
class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
    requires std::convertible_to<U*, T*> && std::derived_from<U, Trackable> Ref(U* target)
        : Ref(target, target)
    {
    }
    // For an interface: what it is, and whose life it shares.
    Ref(T* target, const Trackable* life)
    {
        if (target && !life->IsForgotten()) {
            m_Target = target;
            m_Slot = life->Slot();
            m_Generation = Trackable::Generation(m_Slot);
        }
    }
    template <class U>
    requires(!std::same_as<U, T> && std::convertible_to<U*, T*>) Ref(const Ref<U>& other)
        : m_Target(other.m_Target), m_Slot(other.m_Slot), m_Generation(other.m_Generation)
    {
    }

    T* Get() const { return m_Target && Trackable::Generation(m_Slot) == m_Generation ? m_Target : nullptr; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    operator T*() const { return Get(); }

private:
    template <class U>
    friend class Ref;
    T* m_Target = nullptr;
    std::uint32_t m_Slot = 0, m_Generation = 0;
};
