#include "enemies/DeadLine.h"

#include "combat/Enemy.h"
#include "core/Pool.h"

BIND(DeadLine, Component) {
    FIELD(points);
    FIELD(time);
}

void DeadLine::SetDeadMove(Object& body) {
    std::vector<Vector3> way;
    for (const Vector3& point : points) way.push_back(body.Position() + point);
    const Tween flight = Tween::Along(body, way, time, PathType::CatmullRom);
    if (const Ref<Enemy> enemy = body.Get<Enemy>()) enemy->moveTween = flight;
    const Ref<Object> line = object, carried = body;
    Tween(flight).OnDone([line, carried] {
        carried->Hide();
        Pool::SetRecycleOrDestroy(*line);
    });
}
