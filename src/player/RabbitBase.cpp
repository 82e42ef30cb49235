#include "player/RabbitBase.h"

BIND(RabbitBase, Biont) {
    FIELD(isSky);
    FIELD(isDirectShow);
    FIELD(bornEffect);
}
