/*
 * Moves and draws the particles of an effect on the processor. Each frame OnFrame hands the passed
 * time to Step, which ages and moves those there are, drops the dead and lets Give begin new ones;
 * AddTo turns the list into bodies or flat spots of a Batch without changing it. Particles are
 * kept in world coordinates from birth, or in the object's if isLocal is set; Begin, SpotAt and
 * AddTo have to agree on this.
 */
#include "engine/picture/Particles.h"

#include "engine/picture/Batch.h"
#include "engine/picture/Layer.h"
#include "engine/picture/Materials.h"

BIND_ENUM(Particles::Kind, ball, cube, chip, leaf, dot, disc, ring, star, spark, cloud)
BIND(Particles, Graphic) {
    FIELDS(kind, rate, burst, burstEvery, duration, delay, life, speed, startSize, spin, spread,
           area, gravity, drag, stretch, glow, order, isLying, isLocal, size, colours);
}

namespace {
// Takes the place of the eye's axes in SpotAt: its z looks straight down, so spots lie flat.
constexpr Matrix ground{{1, 0, 0}, {0, 0, 1}, {0, -1, 0}, {}};  // as seen from above
constexpr int most = 400;  // of one component: a wrong number in a file must not stop the game

float Between(Vector2 range) {
    return Random::effects.Between(range.x, range.y);
}

// Anywhere within so many degrees off +z, the same chance for each part of that cap.
Vector3 Direction(float spread) {
    // Slices of a sphere with equal height have equal area, so an even choice of z is fair. Spread
    // 180 gives low = -1, the whole sphere; 90 gives 0, the front half; 0 leaves only straight
    // ahead.
    const float low = std::cos(std::clamp(spread, 0.f, 180.f) * DegreesToRadians);
    const float z = Random::effects.Between(low, 1);
    const float out = std::sqrt(std::max(1 - z * z, 0.f));
    const float around = Random::effects.Between(0, 2 * Pi);
    return {out * std::cos(around), out * std::sin(around), z};
}
}  // namespace

void Particles::OnShow() {
    Drawn::OnShow();
    Restart();
}

void Particles::Restart() {
    particles.clear();
    age = due = 0;
    bursts = 0;
}

bool Particles::IsAlive() const {
    // Duration 0 never ends by itself. With delay 0.5 and duration 1 an effect lives for 1.5
    // seconds, then until its last particle is gone.
    return !particles.empty() || duration == 0 || age < delay + duration;
}

bool Particles::IsAnyAlive() const {
    for (const Ref<Particles>& each : object.GetAllInChildren<Particles>())
        if (each->IsOn() && each->IsAlive()) return true;
    return false;
}

void Particles::Advance(float seconds) {
    for (const Ref<Particles>& each : object.GetAllInChildren<Particles>()) each->Step(seconds);
}

// Works on the current values, so two calls with 2 make 4. Gravity is read in each step and thus
// also changes for particles already flying.
void Particles::Scale(float factor) {
    speed = speed * factor;
    startSize = startSize * factor;
    gravity *= factor;
}

void Particles::OnFrame() {
    const float passed = isRealTime ? Clock::unscaledDeltaTime : Layer::PassedFor(object);
    if (passed > 0) Step(passed);
}

void Particles::Step(float seconds) {
    for (Particle& each : particles) {
        each.age += seconds;
        each.velocity.y -= gravity * seconds;
        // Held at 0, or a long step would turn the particle round: drag 4 over 0.5 seconds gives
        // -1.
        each.velocity *= std::max(1 - drag * seconds, 0.f);
        each.at += each.velocity * seconds;
        each.turn += each.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& each) { return each.age >= each.life; });
    // Comes after the moving, since Begin already carries new particles through their part of this
    // step.
    Give(seconds);
}

void Particles::Give(float seconds) {
    age += seconds;
    const float running = age - delay;
    if (running < 0) return;
    // Judged by the start of the step, so one that crosses the end still gives: with duration 1, a
    // step from 0.9 to 1.1 counts.
    const bool isGiving = duration == 0 || running - seconds < duration;
    // The first burst comes even if one step jumps over the whole duration. With burstEvery 2 the
    // others are due at 2, 4 and so on, at most one a step; those missed in a long step follow in
    // the next ones while it still gives.
    const bool isBurst = bursts == 0 || (isGiving && burstEvery > 0 &&
                                         running >= burstEvery * static_cast<float>(bursts));
    if (isBurst) {
        ++bursts;
        for (int i = 0; i < std::min(burst, most); ++i) Begin(0);
    }
    // The first step after the delay counts only from the delay's end. At rate 100, a `due` of 2.5
    // begins one particle 0.015 and one 0.005 seconds ago and keeps 0.5.
    if (isGiving) due = std::min(due + rate * std::min(seconds, running), static_cast<float>(most));
    // The particles of one step began at different moments of it.
    for (; due >= 1; --due) Begin((due - 1) / rate);
}

void Particles::Begin(float since) {
    if (static_cast<int>(particles.size()) >= most) return;
    const auto within = [](float width) { return Random::effects.Between(-width / 2, width / 2); };
    Vector3 at{within(area.x), within(area.y), within(area.z)};
    Vector3 velocity = Direction(spread) * Between(speed);
    float width = Between(startSize);
    if (!isLocal) {
        // Takes the x axis for all three, so sizes fit objects that are scaled evenly.
        const float scale = std::abs(object.Scale().x);
        at = object.ToWorld(at);
        velocity = object.DirectionToWorld(velocity) * scale;
        width *= scale;
    }
    // Life is kept above 0 because AddTo divides by it.
    particles.push_back({at + velocity * since, velocity, since, std::max(Between(life), 1e-3f),
                         width, spin == Vector2{} ? 0 : Random::effects.Between(0, 360),
                         Between(spin)});
}

Colour Particles::ColourAt(float share) const {
    if (colours.IsEmpty()) return colour;
    // Three colours at share 0.75 give place 1.5, half way from the second to the third. A
    // particle that began longer ago than it lives can have a share above 1; the limits then leave
    // it the last colour.
    const float place = share * static_cast<float>(colours.Count() - 1);
    const int before = std::min(static_cast<int>(place), colours.Count() - 1);
    const int after = std::min(before + 1, colours.Count() - 1);
    return Lerp(colours[before], colours[after], place - static_cast<float>(before)) * colour;
}

// Faces the eye, drawn out along its way.
Matrix Particles::SpotAt(const Particle& particle, Vector3 at, float width,
                         const Matrix& eye) const {
    const float turn = particle.turn * DegreesToRadians;
    Vector3 along = eye.x * std::cos(turn) + eye.y * std::sin(turn);
    float length = width;
    if (stretch > 0) {
        const Vector3 velocity = isLocal ? place.Direction(particle.velocity) : particle.velocity;
        // Only the way across the view counts, so what flies straight at the eye isn't drawn out.
        // Stretch 0.1 at 20 units a second adds 2 to the length.
        const Vector3 seen = velocity - eye.z * Dot(velocity, eye.z);
        // A way too short to see has no usable direction; the turn then decides.
        if (seen.LengthSquared() > 1e-4f) along = seen.Normalized();
        length += seen.Length() * stretch;
    }
    return {along * length, Cross(eye.z, along) * width, eye.z, at};
}

void Particles::AddTo(Batch& batch) const {
    const float scale = isLocal ? place.x.Length() : 1;
    for (const Particle& each : particles) {
        const float share = each.age / each.life;
        const float width = each.size * scale * (size.IsEmpty() ? 1 : size.At(share));
        if (width <= 0) continue;
        // Steps run ahead of the picture; this takes the particle back by the time between them.
        const Vector3 drawn = each.at - each.velocity * batch.behind;
        const Vector3 at = isLocal ? place * drawn : drawn;
        Batch::Look look{Tinted(ColourAt(share), tint), glow, 0, {}, order, true};
        if (kind >= Kind::dot) {
            // Kind and Batch::Spot have to list dot to cloud in the same order, since one number
            // shifts them all.
            constexpr int apart = static_cast<int>(Batch::Spot::dot) - static_cast<int>(Kind::dot);
            look.pattern = static_cast<float>(static_cast<int>(kind) + apart);
            batch.AddFlat(SpotAt(each, at, width, isLying ? ground : batch.view.eye), look);
            continue;
        }
        const Vector3 form = kind == Kind::chip   ? Vector3{1, 0.25f, 0.7f}
                             : kind == Kind::leaf ? Vector3{1, 0.12f, 0.55f}
                                                  : Vector3::one;
        const Quaternion turn = Quaternion::AngleAxis(each.turn, Vector3{1, 1, 0.4f}.Normalized());
        const bool isRound = kind == Kind::ball || kind == Kind::leaf;
        batch.Add(isRound ? Shape::Mesh::sphere : Shape::Mesh::soft,
                  Matrix::Pose(at, turn, form * width), look);
    }
}
