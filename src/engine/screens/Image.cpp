#include "engine/screens/Image.h"

#include "engine/screens/ScreenPainter.h"

BIND_ENUM(FillWay, Right, Up, Around)
BIND(Image, Widget) {
    FIELDS(picture, fillAmount, fillWay);
}

void Image::Paint(ScreenPainter& painter) const {
    if (fillAmount <= 0) return;
    painter.Fill(fillAmount, fillWay);
    if (picture.empty()) return painter.Plain(colour);
    const PictureBook::Look look = PictureBook::Find(picture);
    if (look.panel) painter.Panel(*look.panel, colour);
    if (look.sign) painter.Sign(*look.sign, look.letters, colour);
    if (look.figure) painter.Figure(*look.figure, colour);
}
