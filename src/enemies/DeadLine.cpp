#include "enemies/DeadLine.h"

#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/TimeScale.h"
#include "engine/physics/Body.h"
#include "player/RabbitBase.h"

BIND(DeadLine, Component) {
    FIELDS(points, time);
}

void DeadLine::SetDeadMove(Enemy& enemy) {
    const Ref<Enemy> carried = enemy;
    enemy.myRigidbody->useGravity = false;
    enemy.myRigidbody->velocity = {};
    enemy.moveTween.Stop();
    const auto look = [carried](Quaternion towards) { carried->lookQua = towards; };
    const auto arrive = [carried] {
        carried->moveTween = {};
        carried->myRigidbody->useGravity = true;
        carried->object.Hide();
    };
    enemy.moveTween = Carry(enemy.object, look, arrive);
}

void DeadLine::SetDeadMove(RabbitBase& rb) {
    const Ref<RabbitBase> carried = rb;
    rb.moveTween.Stop();
    const auto look = [carried](Quaternion towards) { carried->lookQua = towards; };
    const auto arrive = [carried] {
        carried->moveTween = {};
        carried->Dead();
    };
    rb.moveTween = Carry(rb.object, look, arrive);
}

Tween DeadLine::Carry(Object& body, std::function<void(Quaternion)> look,
                      std::function<void()> arrive) {
    object.Show();
    std::vector<Vector3> way;
    for (const Vector3& point : points) way.push_back(body.Position() + point);
    const Ref<Object> carried = body, line = object;
    const auto turn = [carried, way, look](int next) {
        if (next < static_cast<int>(way.size()))
            look(Quaternion::LookRotation(way[static_cast<size_t>(next)] - carried->Position()));
    };
    const auto finish = [carried, line, arrive] {
        carried->SetEulerAngles({});
        if (const Ref<TimeManager> slowMotion = Data::self->Get<TimeManager>()) slowMotion->End();
        arrive();
        line->Hide();
    };
    return Tween::Along(body, way, time, PathType::CatmullRom).OnPoint(turn).OnDone(finish);
}
