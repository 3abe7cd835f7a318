/*
 * Flies particles in the space of their object and draws each as a turned, tinted quad. Play
 * starts an effect and those below it; from then on OnUpdate holds a trail in place, moves and
 * ages what flies, and emits last, so what it emits first moves a frame later. Burst and rate both
 * pay into _dueParticles, which Emit turns into whole particles. Movement goes on after Stop until
 * the last one has aged out.
 */
#include "engine/particles/ParticleEffect.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include "engine/core/Time.h"
#include "engine/render/DrawList.h"
#include "engine/scene/SceneObject.h"

namespace
{
// Not the engine's generator: how many sparks fly must not change what cards are dealt.
float Pick(Between range)
{
    static std::minstd_rand generator;
    return std::uniform_real_distribution<float>(0, 1)(generator) * (range.to - range.from) + range.from;
}

Vector2 Towards(float degrees)
{
    const float radians = degrees * std::numbers::pi_v<float> / 180;
    return {std::cos(radians), std::sin(radians)};
}
} // namespace

void ParticleEffect::Play()
{
    for (const auto& effect : Object().FindAllInChildren<ParticleEffect>())
        effect->Begin();
}

void ParticleEffect::Begin()
{
    _isEmitting = true;
    // Below 0 it waits: with a delay of 0.5 the clock runs from -0.5, and the burst stays due
    // until it reaches 0.
    _clock = -_startDelay;
    _turn = Pick({0, 1});
    _along = Pick({0, 1});
    _dueParticles = static_cast<float>(Settings.Burst);
    // Room for a burst and a full stream: 12 + 10 a second * 0.6 s + 1 is 19. Looping bursts may
    // need more, and the vector then grows.
    _particles.reserve(static_cast<size_t>(Settings.Burst + Settings.Rate * Settings.Life.to) + 1);
    // This also renews _placeBefore; otherwise the next update would shift the new particles by
    // whatever the object moved since the last run.
    if (Settings.StaysBehind)
        LeaveBehind();
    Emit(0); // the burst is seen in this frame already
}

void ParticleEffect::Stop()
{
    for (const auto& effect : Object().FindAllInChildren<ParticleEffect>())
        effect->_isEmitting = false;
}

void ParticleEffect::Clear()
{
    for (const auto& effect : Object().FindAllInChildren<ParticleEffect>())
        effect->_particles.clear();
}

bool ParticleEffect::IsPlaying() const
{
    const auto isPlaying = [](const Ref<ParticleEffect>& effect)
    { return effect->_isEmitting || !effect->_particles.empty(); };
    return std::ranges::any_of(Object().FindAllInChildren<ParticleEffect>(), isPlaying);
}

void ParticleEffect::OnDisable()
{
    _isEmitting = false;
    _particles.clear();
}

void ParticleEffect::OnUpdate()
{
    if (Settings.StaysBehind)
        LeaveBehind();
    MoveParticles(Time::Delta());
    if (_isEmitting)
        Emit(Time::Delta());
}

void ParticleEffect::LeaveBehind()
{
    const Matrix place = Object().WorldMatrix();
    // From the old local place to the world, then into the object's present space: if the object
    // moved 1 to the right, a particle at 0 goes to -1 and so stands still in the world.
    const Matrix back = place.Inverse() * _placeBefore;
    for (Particle& particle : _particles)
        particle.position = back.Apply(particle.position).XY();
    _placeBefore = place;
}

void ParticleEffect::MoveParticles(float seconds)
{
    // As a power the loss does not depend on the frame rate: with Drag 0.5, two half seconds keep
    // 0.71 each, together 0.5. Drag must not exceed 1, or fractions of a second give NaN.
    const float keptSpeed = std::pow(1 - Settings.Drag, seconds);
    for (Particle& particle : _particles)
    {
        particle.age += seconds;
        particle.velocity = particle.velocity * keptSpeed - Vector2{0, Settings.Gravity * seconds};
        particle.position += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

void ParticleEffect::Emit(float seconds)
{
    // Waiting time earns nothing: from -0.1, a step of 0.3 counts only the 0.2 after the start.
    const float before = std::max(_clock, 0.0f);
    _clock += seconds;
    if (_clock < 0)
        return;

    _dueParticles += Settings.Rate * (std::min(_clock, Settings.Duration) - before);
    // The fraction stays due: Rate 10 at 0.016 s earns 0.16 a frame, so without a burst the first
    // particle comes with the seventh.
    for (; _dueParticles >= 1; --_dueParticles)
        _particles.push_back(NewParticle());

    if (_clock < Settings.Duration)
        return;
    _isEmitting = Settings.IsLooping;
    _clock = 0;
    // The next Emit throws this burst out. Without looping none follows, and Begin overwrites the
    // sum.
    _dueParticles += static_cast<float>(Settings.Burst);
}

// For an area of 1 by 1.
Vector2 ParticleEffect::PickPlace()
{
    if (!Settings.IsAreaBox)
        return Towards(Pick({0, 360})) * (std::sqrt(Pick({0, 1})) / 2); // even all over the ellipse

    // By the golden section they leave no gaps along it, however few they are.
    _along = std::fmod(_along + 0.618034f, 1.0f);
    const float across = Pick({0, 1});
    const bool isLying = Settings.Area.x > Settings.Area.y;
    return (isLying ? Vector2{_along, across} : Vector2{across, _along}) - Vector2{0.5f, 0.5f};
}

ParticleEffect::Particle ParticleEffect::NewParticle()
{
    // By the golden section each flies where there is most room: a dozen already make a round burst.
    _turn = std::fmod(_turn + 0.618034f, 1.0f);
    const float direction = Settings.Direction + Settings.Spread * (_turn - 0.5f);

    Particle particle;
    particle.position = PickPlace() * Settings.Area;
    particle.velocity = Towards(direction) * Pick(Settings.Speed);
    particle.life = Pick(Settings.Life);
    particle.size = Pick(Settings.Size);
    particle.angle = Pick(Settings.Rotation);
    particle.spin = Pick(Settings.Spin);
    // Rounding can bring the pick up to count itself; the remainder turns that into index 0.
    if (const auto count = Settings.Colors.size(); count > 0)
        particle.color = Settings.Colors[static_cast<size_t>(Pick({0, static_cast<float>(count)})) % count];
    return particle;
}

float ParticleEffect::SizeOf(const Particle& particle) const
{
    return particle.size * Lerp(1, Settings.EndSize, particle.age / particle.life);
}

Color ParticleEffect::ColorOf(const Particle& particle) const
{
    const float share = particle.age / particle.life;
    const Color color = Settings.EndColor ? Lerp(particle.color, *Settings.EndColor, share) : particle.color;
    // With FadeOut 0.3 alpha stays full up to a share of 0.7 and is half at 0.85.
    const float alpha = Settings.FadeOut > 0 ? Clamp01((1 - share) / Settings.FadeOut) : 1;
    return color.WithAlpha(color.a * alpha) * GetColor();
}

Rect ParticleEffect::LocalBounds() const
{
    Rect bounds;
    for (const Particle& particle : _particles)
    {
        const Vector2 reach{particle.size, particle.size};
        const Vector2 low = particle.position - reach;
        const Vector2 high = particle.position + reach;
        bounds.min = {std::min(bounds.min.x, low.x), std::min(bounds.min.y, low.y)};
        bounds.max = {std::max(bounds.max.x, high.x), std::max(bounds.max.y, high.y)};
    }
    return bounds;
}

void ParticleEffect::Draw(DrawList& list)
{
    if (!Settings.Picture)
        return;

    const Vector2 picture = Settings.Picture.Size();
    for (const Particle& particle : _particles)
    {
        // Half the width along the angle; up is the same turned by 90 degrees and stretched by the
        // picture's shape. Size 0.3 at 0 degrees with a 100 by 200 picture: right is {0.15, 0}, up
        // is {0, 0.3}.
        const Vector2 right = Towards(particle.angle) * (SizeOf(particle) / 2);
        const Vector2 up = Vector2{-right.y, right.x} * (picture.y / picture.x);
        const Vector2 centre = particle.position;
        const Color color = ColorOf(particle);
        list.DrawQuad(Settings.Picture,
                      {{{centre - right - up, {0, 0}, color},
                        {centre - right + up, {0, 1}, color},
                        {centre + right + up, {1, 1}, color},
                        {centre + right - up, {1, 0}, color}}},
                      Glow());
    }
}
