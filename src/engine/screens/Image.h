// A picture on a screen, drawn over the rectangle of its object. data/UI/Pictures.xml names them
// all: panels and buttons, digits, and small views of figures. Its colour tints them. Without a
// name it is a plain rectangle of its colour; a white one still waits for its picture and is not
// seen.
#pragma once

#include "engine/screens/Widget.h"

enum class FillWay { Right, Up, Around };  // around: clockwise from the top

class Image : public Widget {
  public:
    std::string picture;
    float fillAmount = 1;  // the share that is drawn
    FillWay fillWay = FillWay::Right;
    Align align = Align::Centre;  // of a word that leaves room

    bool IsWaiting() const;
    void Paint(ScreenPainter& painter) const override;
    bool IsSolid() const override;

  private:
    void ReportMissing() const;
};
