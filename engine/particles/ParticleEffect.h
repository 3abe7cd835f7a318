#pragma once
#include "engine/particles/ParticleSettings.h"
#include "engine/render/Visual.h"

// Throws out sprites and draws them: stars, sparks, confetti. Effects below its object belong to it
// and are played, stopped and cleared with it. It runs on the scaled clock.
class ParticleEffect : public Visual
{
public:
    ParticleSettings Settings;

    void Play();  // from the beginning; what flies already flies on
    void Stop();  // throws out nothing more
    void Clear(); // takes away what flies
    bool IsPlaying() const; // something flies or is still to come

    // For the particles to come, of this effect alone.
    void SetStartDelay(float seconds) { _startDelay = seconds; }

    int ParticleCount() const { return static_cast<int>(_particles.size()); }
    Rect LocalBounds() const override;

protected:
    void OnUpdate() override;
    void OnDisable() override;
    void Draw(DrawList& list) override;

private:
    struct Particle
    {
        Vector2 position;
        Vector2 velocity;
        float age = 0;
        float life = 0;
        float size = 0;
        float angle = 0;
        float spin = 0;
        Color color;
    };

    void Begin();
    void Emit(float seconds);
    Vector2 PickPlace();
    Particle NewParticle();
    void LeaveBehind();
    void MoveParticles(float seconds);
    float SizeOf(const Particle& particle) const;
    Color ColorOf(const Particle& particle) const;

    std::vector<Particle> _particles;
    Matrix _placeBefore; // of the object
    float _startDelay = 0;
    bool _isEmitting = false;
    float _clock = 0;       // since it began; below 0 while it waits
    float _turn = 0;        // of the last particle within the spread, 0 to 1
    float _along = 0;       // where it began on the box's longer side, 0 to 1
    float _dueParticles = 0;
};
