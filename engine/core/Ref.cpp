#include "engine/core/Ref.h"

#include <vector>

#include "engine/core/TypeName.h"

namespace
{
struct Slot
{
    uint32_t generation = 1;
    bool isAlive = false;
};

struct SlotTable
{
    std::vector<Slot> slots{Slot{}}; // Slot 0 stands for "nothing".
    std::vector<uint32_t> free;
};

SlotTable& Slots()
{
    static SlotTable& table = *new SlotTable; // Outlives every static object that still refers to it.
    return table;
}
} // namespace

MissingReference::MissingReference(const std::type_info& type)
    : std::runtime_error("Missing reference: " + TypeName(type))
{
}

Referable::Referable()
{
    auto& table = Slots();
    if (table.free.empty())
    {
        table.free.push_back(static_cast<uint32_t>(table.slots.size()));
        table.slots.emplace_back();
    }
    _ticket.index = table.free.back();
    table.free.pop_back();

    Slot& slot = table.slots[_ticket.index];
    slot.isAlive = true;
    _ticket.generation = slot.generation;
}

Referable::~Referable()
{
    auto& table = Slots();
    Slot& slot = table.slots[_ticket.index];
    slot.isAlive = false;
    ++slot.generation;
    table.free.push_back(_ticket.index);
}

void Referable::MarkDestroyed()
{
    Slots().slots[_ticket.index].isAlive = false;
}

bool Referable::IsDestroyed() const
{
    return !Slots().slots[_ticket.index].isAlive;
}

bool Referable::IsInMemory(Ticket ticket)
{
    return Slots().slots[ticket.index].generation == ticket.generation;
}

bool Referable::IsAlive(Ticket ticket)
{
    const Slot& slot = Slots().slots[ticket.index];
    return slot.generation == ticket.generation && slot.isAlive;
}
