#include "player/RabbitBase.h"

BIND(RabbitBase, Biont) {
    FIELDS(isSky, isDirectShow, bornEffect);
}
