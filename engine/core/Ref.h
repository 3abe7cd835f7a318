#pragma once
#include <concepts>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <typeinfo>

// Thrown when a reference is used after its target's memory has gone; says what was missing.
class MissingReference : public std::runtime_error
{
public:
    explicit MissingReference(const std::type_info& type);
};

// Whatever a Ref can point to. Scene objects and components derive from it.
class Referable
{
public:
    Referable();
    virtual ~Referable();
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;

    // From here on every Ref to this tests as empty, though a use still works until the memory goes.
    void MarkDestroyed();
    bool IsDestroyed() const;

    virtual std::string Describe() const { return {}; } // for the console

    struct Ticket
    {
        uint32_t index = 0;
        uint32_t generation = 0;
    };
    Ticket GetTicket() const { return _ticket; }

    static bool IsInMemory(Ticket ticket);
    static bool IsAlive(Ticket ticket);

private:
    Ticket _ticket;
};

// A handle that never dangles. It tests as empty from the moment its target is destroyed; a use
// still works until the end of that frame and throws MissingReference afterwards.
// T may be incomplete, and may be an interface that a component implements.
template <class T>
class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U* target) : _target(target)
    {
        if (target)
            _ticket = TicketOf(*target);
    }

    template <class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Ref(const Ref<U>& other) : _target(other.Raw()), _ticket(other.GetTicket())
    {
    }

    explicit operator bool() const { return _target && Referable::IsAlive(_ticket); }

    T* operator->() const { return Use(); }
    T& operator*() const { return *Use(); }

    // The target while it is alive, else null; for this frame only.
    T* Get() const { return *this ? _target : nullptr; }

    // The same component seen as another type, or empty.
    template <class U>
    Ref<U> As() const
    {
        return Ref<U>(dynamic_cast<U*>(Get()));
    }

    T* Raw() const { return _target; }
    Referable::Ticket GetTicket() const { return _ticket; }

    // Two empty references are equal, whatever they once pointed to.
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }

private:
    template <class U>
    static Referable::Ticket TicketOf(const U& target)
    {
        if constexpr (std::derived_from<U, Referable>)
            return target.GetTicket();
        else
            return dynamic_cast<const Referable&>(target).GetTicket(); // an interface
    }

    T* Use() const
    {
        if (!_target || !Referable::IsInMemory(_ticket))
            throw MissingReference(typeid(T));
        return _target;
    }

    T* _target = nullptr;
    Referable::Ticket _ticket;
};
