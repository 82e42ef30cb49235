// Bullet's part: bodies that fall and slide, and the scenery that stops them. It knows nothing of
// triggers, and bodies do not see each other, so that its work stays small in a heavy fight.
#pragma once

#include <memory>
#include <vector>

#include "engine/physics/RoundBox.h"

class Body;
class SolidWorld;

// Solid scenery; it stands in the way for as long as this lives.
class SolidScenery {
  public:
    SolidScenery(SolidWorld& world, const RoundBox& shape);
    ~SolidScenery();
    void MoveTo(const RoundBox& shape);

  private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};

// What scenery stops: the solid colliders of one Body.
class SolidBody {
  public:
    struct Pose {
        Vector3 position;
        Quaternion rotation;
    };
    // The parts are places within the body's object.
    SolidBody(SolidWorld& world, const std::vector<RoundBox>& parts, bool isScenery,
              const Pose& pose);
    ~SolidBody();

    // Game code put it there. A move too long for one step is stopped by what stands in between.
    void MoveTo(const Pose& pose);
    void BeforeStep(const Body& body, float seconds);
    void AfterStep(Body& body) const;
    bool IsAwake() const;

  private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};

class Solids {
  public:
    Solids();
    ~Solids();
    // For the next piece. The first one finds everything new, so that a game that begins again goes
    // the same way again.
    SolidWorld& World();
    void Step(float seconds);

  private:
    std::unique_ptr<SolidWorld> world;
};
