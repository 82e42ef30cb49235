#include "engine/screens/Image.h"

BIND(Image, Graphic) {
    FIELD(picture);
    FIELD(fillAmount);
}
