#include "engine/bodies/Solver.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/bodies/Bodies.h"
#include "engine/bodies/Body.h"
#include "engine/bodies/Hinge.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

namespace
{
// Box2D moves nothing by more than 2 units at a time: things that fall fast need two halves.
constexpr int PartsOfAStep = 2;
constexpr int VelocityRounds = 8;
constexpr int PositionRounds = 3;
constexpr float RadiansPerDegree = 0.017453292519943295f;
constexpr float SmallestSize = 0.005f;
const b2MassData WithoutSolidShapes{1, {0, 0}, 0}; // or it wouldn't fall

b2Vec2 ToBox2D(Vector2 v) { return {v.x, v.y}; }
Vector2 FromBox2D(b2Vec2 v) { return {v.x, v.y}; }

// A collider as its body sees it: a box, or a circle whose radius is half its width.
struct Outline
{
    Vector2 centre;
    Vector2 halfSize;
    float turn = 0; // radians

    bool IsNear(const Outline& other) const;
};

bool Outline::IsNear(const Outline& other) const
{
    const float tolerance = 1e-4f * (halfSize.x + halfSize.y);
    return Distance(centre, other.centre) < tolerance && Distance(halfSize, other.halfSize) < tolerance &&
           std::fabs(turn - other.turn) < 1e-4f;
}

// A collider that takes part in its body.
class Shape
{
public:
    explicit Shape(const Ref<Collider>& collider) : _collider(collider) {}

    void Prepare(b2Body& solid, const SceneObject& bodyObject, Vector2 bodyScale);
    const Ref<Collider>& GetCollider() const { return _collider; }

    static const Shape& Of(b2Fixture& fixture) { return *reinterpret_cast<const Shape*>(fixture.GetUserData().pointer); }

private:
    Outline FindOutline(const SceneObject& bodyObject, Vector2 bodyScale) const;
    void Create(b2Body& solid);
    void Reshape(b2Body& solid);
    void TakeOverSettings();
    template <class Action>
    void WithShape(Action action) const;

    Ref<Collider> _collider;
    b2Fixture* _fixture = nullptr;
    Outline _outline;
    int _layer = 0;
};

void Shape::Prepare(b2Body& solid, const SceneObject& bodyObject, Vector2 bodyScale)
{
    const bool takesPart = _collider && _collider->IsAnswering() && _collider->Object().IsInside(bodyObject) &&
                           bodyScale.x != 0 && bodyScale.y != 0;
    if (!takesPart)
    {
        if (_fixture)
            solid.DestroyFixture(std::exchange(_fixture, nullptr));
        return;
    }

    const Outline outline = FindOutline(bodyObject, bodyScale);
    const bool isReshaped = !outline.IsNear(_outline);
    if (!_fixture || isReshaped)
        _outline = outline;
    if (!_fixture)
        Create(solid);
    else if (isReshaped)
        Reshape(solid);
    TakeOverSettings();
}

Outline Shape::FindOutline(const SceneObject& bodyObject, Vector2 bodyScale) const
{
    Matrix inBody;
    for (const SceneObject* object = &_collider->Object(); object != &bodyObject; object = object->Parent().Get())
        inBody = object->LocalMatrix() * inBody;
    const auto toBody = [&](Vector3 v) { return v.XY() * bodyScale; };

    const Vector2 axisX = toBody(inBody.axisX);
    const Vector2 lengths{axisX.Length(), toBody(inBody.axisY).Length()};
    if (const auto circle = _collider.As<CircleCollider>())
    {
        const float radius = circle->Radius * std::max(lengths.x, lengths.y);
        return {toBody(inBody.Apply(circle->Offset)), {radius, radius}};
    }
    const auto box = _collider.As<BoxCollider>();
    return {toBody(inBody.Apply(box->Offset)), box->Size * lengths / 2, std::atan2(axisX.y, axisX.x)};
}

template <class Action>
void Shape::WithShape(Action action) const
{
    if (_collider.As<CircleCollider>())
    {
        b2CircleShape circle;
        circle.m_p = ToBox2D(_outline.centre);
        circle.m_radius = std::max(_outline.halfSize.x, SmallestSize);
        return action(circle);
    }
    b2PolygonShape box;
    box.SetAsBox(std::max(_outline.halfSize.x, SmallestSize), std::max(_outline.halfSize.y, SmallestSize),
                 ToBox2D(_outline.centre), _outline.turn);
    action(box);
}

void Shape::Create(b2Body& solid)
{
    _layer = _collider->Layer();
    b2FixtureDef definition;
    definition.isSensor = _collider->IsTrigger;
    definition.density = _collider->IsTrigger ? 0 : 1;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    WithShape([&](const b2Shape& shape)
    {
        definition.shape = &shape;
        _fixture = solid.CreateFixture(&definition);
    });
}

void Shape::Reshape(b2Body& solid)
{
    // In place, so that what it touches stays touched.
    WithShape([&](const auto& shape) { static_cast<std::decay_t<decltype(shape)>&>(*_fixture->GetShape()) = shape; });
    solid.ResetMassData();
    solid.SetTransform(solid.GetPosition(), solid.GetAngle());
}

void Shape::TakeOverSettings()
{
    _fixture->SetFriction(_collider->Friction);
    _fixture->SetRestitution(_collider->Bounce);
    if (_fixture->IsSensor() != _collider->IsTrigger)
        _fixture->SetSensor(_collider->IsTrigger);
    if (std::exchange(_layer, _collider->Layer()) != _collider->Layer())
        _fixture->Refilter();
}

// Box2D asks it which bodies meet, and tells it when they do.
class Meetings : public b2ContactFilter, public b2ContactListener
{
public:
    std::vector<Contact> Contacts;

    bool ShouldCollide(b2Fixture* one, b2Fixture* other) override
    {
        const auto& a = Shape::Of(*one).GetCollider();
        const auto& b = Shape::Of(*other).GetCollider();
        return a && b && Bodies::DoLayersMeet(a->Layer(), b->Layer());
    }
    void BeginContact(b2Contact* contact) override { Note(*contact, true); }
    void EndContact(b2Contact* contact) override { Note(*contact, false); }

private:
    void Note(b2Contact& contact, bool hasBegun)
    {
        Contacts.push_back({Shape::Of(*contact.GetFixtureA()).GetCollider(),
                            Shape::Of(*contact.GetFixtureB()).GetCollider(), hasBegun});
    }
};

Meetings& TheMeetings()
{
    static Meetings& meetings = *new Meetings;
    return meetings;
}

b2World& MakeWorld()
{
    auto& world = *new b2World({0, -Bodies::Gravity});
    world.SetAllowSleeping(false); // or what is moved from under a thing leaves it hanging
    world.SetContactFilter(&TheMeetings());
    world.SetContactListener(&TheMeetings());
    return world;
}

b2World& TheWorld()
{
    static b2World& world = MakeWorld();
    return world;
}

b2Body& MakeSolid()
{
    const b2BodyDef definition;
    return *TheWorld().CreateBody(&definition);
}

b2Body& FixedGround()
{
    static b2Body& ground = MakeSolid();
    return ground;
}
} // namespace

// A body as Box2D knows it.
class Solid
{
public:
    explicit Solid(Body& body) : _body(body), _solid(MakeSolid()) {}
    ~Solid() { TheWorld().DestroyBody(&_solid); }
    Solid(const Solid&) = delete;
    Solid& operator=(const Solid&) = delete;

    bool IsOf(const Body& body) const { return &_body == &body; }
    void Prepare();
    void GiveBack();

private:
    void FindShapes();
    void TakeOverSettings();
    void TakeOverPlace();
    void PrepareHinge();
    void CreateHinge();

    Body& _body;
    b2Body& _solid;
    Body::Place _place; // as given back last
    bool _isNew = true;
    std::vector<std::unique_ptr<Shape>> _shapes;
    Ref<Hinge> _hinge;
    b2RevoluteJoint* _joint = nullptr;
};

void Solid::Prepare()
{
    if (std::exchange(_isNew, false))
        FindShapes();
    TakeOverSettings();
    TakeOverPlace();
    const Vector2 scale = _body.Object().Scale().XY();
    for (const auto& shape : _shapes)
        shape->Prepare(_solid, _body.Object(), scale);
    if (_body.Kind == BodyKind::Dynamic && _solid.GetMass() == 0)
        _solid.SetMassData(&WithoutSolidShapes);
    PrepareHinge();
}

void Solid::FindShapes()
{
    for (const auto& collider : _body.Object().FindAllInChildren<Collider>())
        if (collider->Object().FindInParents<Body>() == &_body)
            _shapes.push_back(std::make_unique<Shape>(collider));
    _hinge = _body.Object().Find<Hinge>();
}

void Solid::TakeOverSettings()
{
    constexpr b2BodyType Types[] = {b2_dynamicBody, b2_kinematicBody, b2_staticBody};
    _solid.SetType(Types[static_cast<int>(_body.Kind)]);
    _solid.SetBullet(_body.IsBullet);
    _solid.SetFixedRotation(_body.HoldsTurn);
    _solid.SetGravityScale(_body.HoldsY ? 0 : _body.GravityScale);
    _solid.SetLinearVelocity({_body.HoldsX ? 0 : _body.Velocity.x, _body.HoldsY ? 0 : _body.Velocity.y});
    _solid.SetAngularVelocity(_body.Spin * RadiansPerDegree);
}

void Solid::TakeOverPlace()
{
    const Body::Place& place = _body._place;
    if (place == _place)
        return;
    _solid.SetTransform(ToBox2D(place.position), place.turn * RadiansPerDegree);
    if (_joint && place.position != _place.position)
        TheWorld().DestroyJoint(std::exchange(_joint, nullptr));
    _place = place;
}

void Solid::PrepareHinge()
{
    const bool isHeld = _hinge && _hinge->IsActiveAndEnabled();
    if (!isHeld && _joint)
        TheWorld().DestroyJoint(std::exchange(_joint, nullptr));
    if (!isHeld)
        return;

    if (!_joint)
        CreateHinge();
    _joint->SetLimits(_hinge->MinTurn * RadiansPerDegree, std::max(_hinge->MinTurn, _hinge->MaxTurn) * RadiansPerDegree);
    _joint->EnableLimit(_hinge->HasLimits);
    _joint->SetMotorSpeed(_hinge->MotorSpeed * RadiansPerDegree);
    _joint->SetMaxMotorTorque(_hinge->MotorTorque);
    _joint->EnableMotor(_hinge->HasMotor);
}

void Solid::CreateHinge()
{
    b2RevoluteJointDef definition;
    definition.bodyA = &FixedGround();
    definition.bodyB = &_solid;
    definition.localAnchorB = ToBox2D(_hinge->Offset * _body.Object().Scale().XY());
    definition.localAnchorA = _solid.GetWorldPoint(definition.localAnchorB);
    _joint = static_cast<b2RevoluteJoint*>(TheWorld().CreateJoint(&definition));
}

void Solid::GiveBack()
{
    if (_body.Kind == BodyKind::Static)
        return;
    const Body::Place before = _place;
    _place = {FromBox2D(_solid.GetPosition()), _solid.GetAngle() / RadiansPerDegree};
    _body._place = _place;
    _body.Velocity = FromBox2D(_solid.GetLinearVelocity());
    _body.Spin = _solid.GetAngularVelocity() / RadiansPerDegree;

    // Whatever pushed it: next time it is put back.
    if (_body.HoldsX)
        _body._place.position.x = before.position.x, _body.Velocity.x = 0;
    if (_body.HoldsY)
        _body._place.position.y = before.position.y, _body.Velocity.y = 0;
}

namespace
{
std::vector<std::unique_ptr<Solid>>& AllSolids()
{
    static auto& all = *new std::vector<std::unique_ptr<Solid>>;
    return all;
}
} // namespace

void Solver::Add(Body& body)
{
    AllSolids().push_back(std::make_unique<Solid>(body));
}

void Solver::Remove(Body& body)
{
    std::erase_if(AllSolids(), [&](const auto& solid) { return solid->IsOf(body); });
}

std::vector<Contact> Solver::Step()
{
    for (const auto& solid : AllSolids())
        solid->Prepare();

    TheMeetings().Contacts.clear(); // What ended because something was taken away.
    for (int part = 0; part < PartsOfAStep; ++part)
        TheWorld().Step(Time::FixedStep / PartsOfAStep, VelocityRounds, PositionRounds);
    for (const auto& solid : AllSolids())
        solid->GiveBack();
    return std::exchange(TheMeetings().Contacts, {});
}
