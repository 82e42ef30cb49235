/*
 * Registers ObjectBase with the names of its states, and three types based on it, none of which
 * lists fields.
 */
#include "bosses/BossFly.h"

BIND_ENUM(ObjectBase::StateEnum, None, Idle, SpecialIdle, Move, Hurt, Dead, Dialog, Transform,
          Provocation, LandGas, LandSky, SkyIdle, SkyGas, Escape, SkyMove, Attack, Happy, FlyMoveIn,
          DeadReady, AttackStart, AttackEnd, Down)
BIND(ObjectBase, Biont) {}
BIND(Virus, ObjectBase) {}
BIND(VirusBuff, ObjectBase) {}
BIND(BossFly, ObjectBase) {}
