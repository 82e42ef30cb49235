// Many small things that fly from one place: sparks, smoke, snow. An effect is a template with some
// of these (data/Effects/). They live by the game's clock, or by that of their screen, also when
// nobody looks, since the end of an effect gives its object back.
#pragma once

#include "engine/List.h"
#include "engine/picture/Shape.h"

class Particles : public Drawn {
  public:
    // Bodies, then spots of colour that always face the eye.
    enum class Kind { ball, cube, chip, leaf, dot, disc, ring, star, spark, cloud };

    Kind kind = Kind::dot;
    float rate = 0;            // a second
    int burst = 0;             // at once
    float burstEvery = 0;      // seconds; 0: only at the start
    float duration = 1;        // it gives new ones so long; 0: for ever
    float delay = 0;           // before it begins
    Vector2 life{0.5f, 0.5f};  // seconds; this and the following lie between two values
    Vector2 speed{10, 10};
    Vector2 startSize{2, 2};
    Vector2 spin;        // degrees a second
    float spread = 180;  // degrees off the object's forward axis
    Vector3 area;        // they begin anywhere in this box
    float gravity = 0;   // units a second, each second
    float drag = 0;      // the share of the speed that is lost in a second
    float stretch = 0;   // seconds of its way that a spot is drawn out along
    float glow = 0;
    int order = 0;
    bool isLying = false;     // spots lie on the ground instead of facing the eye
    bool isLocal = false;     // they move with the object
    bool isRealTime = false;  // they go on in a paused game
    Curve size;               // times the start size, over the life from 0 to 1
    List<Colour> colours;     // over the life, evenly; times the own colour

    void OnShow() override;  // begins anew
    void OnFrame() override;

    bool IsAlive() const;     // it still gives particles, or has some
    bool IsAnyAlive() const;  // of all on its object and below
    // By seconds of the caller's choice, for instance while the game is paused; with all below.
    void Advance(float seconds);
    void Restart();
    // Size, speed and gravity of all particles to come.
    void Scale(float factor);

    void AddTo(Batch& batch) const override;

  private:
    struct Particle {
        Vector3 at, velocity;
        float age, life, size, turn, spin;
    };
    void Step(float seconds);
    void Give(float seconds);
    void Begin(float age);
    Colour ColourAt(float share) const;
    Matrix SpotAt(const Particle& particle, Vector3 at, float width, const Matrix& eye) const;

    std::vector<Particle> particles;
    float age = 0, due = 0;  // `due` is the part of the next one that is already there
    int bursts = 0;
};
