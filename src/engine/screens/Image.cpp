/*
 * Paints a widget from the look that its picture names: panel, then sign, then figure on top, all
 * with the same fill and tint. Without a name it paints a plain rectangle or reports that the
 * picture is missing.
 */
#include "engine/screens/Image.h"

#include <set>

#include "engine/screens/ScreenPainter.h"

BIND_ENUM(FillWay, Right, Up, Around)
BIND(Image, Widget) {
    FIELDS(picture, fillAmount, fillWay, align);
}

bool Image::IsWaiting() const {
    // Alpha doesn't count here: a half transparent white one is waiting too.
    return picture.empty() && colour.r == 1 && colour.g == 1 && colour.b == 1;
}

void Image::Paint(ScreenPainter& painter) const {
    if (fillAmount <= 0) return;
    if (IsWaiting()) return ReportMissing();
    painter.Fill(fillAmount, fillWay);
    if (picture.empty()) return painter.Plain(colour);
    const PictureBook::Look look = PictureBook::Find(picture);
    if (look.panel) painter.Panel(*look.panel, colour);
    if (look.sign) painter.Sign(*look.sign, look.letters, colour, static_cast<float>(align) / 2);
    if (look.figure) painter.Figure(*look.figure, colour);
}

bool Image::IsSolid() const {
    if (IsWaiting() || fillAmount < 1 || colour.a < 1) return false;
    if (picture.empty()) return true;
    const PictureBook::Panel* const panel = PictureBook::Find(picture).panel;
    // Signs and figures leave gaps, so just a full panel without edge or rounded corners covers
    // its rectangle.
    return panel && panel->colour.a >= 1 && panel->edge <= 0 && panel->radius <= 0;
}

void Image::ReportMissing() const {
    static std::set<std::string> reported;
    // Paint comes here again and again, so a path is logged once.
    if (reported.insert(object.Path()).second) Log::Error(object.Path() + " has no picture");
}
