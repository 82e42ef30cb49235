// Enemies that stand in the scene from the start: they appear asleep when the hero enters their
// trigger, and join the room on the same object. ActiveEnemy wakes them.
#pragma once

#include "combat/Enemy.h"

class SceneEnemyCreat : public Component {
  public:
    struct EnemyProperty {
        Ref<Object> enemy;
        IdleType idleType = IdleType::Idle0;
    };

    void ShowEnemy();
    void ActiveEnemies();
    void SetDetectionRadius();  // they can't notice the hero by themselves
    void OnTriggerEnter(Object& other) override;

    List<EnemyProperty> SceneEnemys;

  private:
    List<Ref<Enemy>> Enemies() const;
    bool isTriggle = false;
};

class ActiveEnemy : public Component {
  public:
    void OnFirstFrame() override;
    void OnTriggerEnter(Object& other) override;

    Ref<SceneEnemyCreat> enemyCreate;

  private:
    bool isTriggle = false;
};
