#pragma once

// Lengths on the table. It is 640 units wide and a unit of its canvas is one of the world; its pictures
// are drawn for a screen of 1080.
struct TableMeasures
{
    static constexpr float PictureUnit = 640.0f / 1080;

    static constexpr float CardWidth = 140 * PictureUnit;
    static constexpr float CardHeight = 196 * PictureUnit;
    static constexpr float ColumnStep = 152 * PictureUnit;

    // What shows of a card that lies under another one: in a column, and on the waste.
    static constexpr float OpenedSpace = CardHeight / 3.18095f;
    static constexpr float ClosedSpace = OpenedSpace / 2.4448621f;
    static constexpr float WasteSpace = CardWidth / 2.7443352f;
    static constexpr float SpaceOf(bool isFaceUp) { return isFaceUp ? OpenedSpace : ClosedSpace; }

    static constexpr float HomeRadius = CardWidth / 3; // a card that is dropped so near to its place stays there

    static constexpr float GlowWidth = 20 * PictureUnit; // round a card
    static constexpr float ShadowDepth = 7 * PictureUnit;
    static constexpr float LiftedShadowDepth = 30 * PictureUnit;
};
