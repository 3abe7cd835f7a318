#pragma once

class BodyConfigController;

// The game's own catalogue, from assets/pets/catalogue.json. There each body says where its slots
// are, in the units and directions of the drawings: x from the middle to the right, y down. The left
// ear, eye and feet lie opposite the right ones. A part may be moved from its slot's place.
class BodyCatalogue
{
public:
    static void Fill(BodyConfigController& controller);
};
