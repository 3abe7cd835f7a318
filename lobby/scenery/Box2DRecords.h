#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Vector.h"

// Unused: the island as a physics engine would want it.

enum class Box2DEntityCategories : uint16_t
{
    NoCategory = 0,
    Default = 1,
    LobbyPet = 2
};

struct Box2DShapeData
{
    int shapeType = 0;
    float circleRadius = 0;
    Vector2 circlePosition;
    std::vector<Vector2> polygonVertices;
};

struct Box2DFixtureDefinitionData
{
    bool isSensor = false;
    uint16_t categoryBits = 0;
    uint16_t maskBits = 0;
    float density = 0;
    float friction = 0;
    float restitution = 0;
    Box2DShapeData box2DShapeData;
};

struct Box2DBodyDefinitionData
{
    std::string hashId;
    int bodyType = 0;
    float angle = 0;
    float linearDamping = 0;
    float angularDamping = 0;
    float gravityScale = 0;
    bool fixedRotation = false;
    bool allowSleep = false;
    bool awake = false;
    Vector2 position;
};

struct Box2DBodyData
{
    Box2DBodyDefinitionData box2DBodyDefinitionData;
    std::vector<Box2DFixtureDefinitionData> box2DFixtureDefinitionDatas;
};

struct Box2DWorldData
{
    int velocityIterations = 0;
    int positionIterations = 0;
    float fixedTimeStep = 0; // seconds
    float gravity = 0;
    bool isAutoClearForces = false;
    bool allowSleep = false;
    bool warmStarting = false;
    bool continuousPhysics = false;
    bool subStepping = false;
    std::vector<Box2DBodyData> bodyDatas;
};
