#include "enemies/DeadLine.h"

#include "combat/Enemy.h"
#include "core/Pool.h"

BIND(DeadLine, Component) {
    FIELDS(points, time);
}

void DeadLine::SetDeadMove(Object& body) {
    std::vector<Vector3> way;
    for (const Vector3& point : points) way.push_back(body.Position() + point);
    const Ref<Object> line = object, carried = body;
    const auto finish = [line, carried] {
        carried->Hide();
        Pool::SetRecycleOrDestroy(*line);
    };
    const Tween flight = Tween::Along(body, way, time, PathType::CatmullRom).OnDone(finish);
    if (const Ref<Enemy> enemy = body.Get<Enemy>()) enemy->moveTween = flight;
}
