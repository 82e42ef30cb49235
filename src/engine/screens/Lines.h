// Children of a part of the screen that stand one behind the other, from the top or from the left.
// Who shows one more, or hides one, has no places to change.
//
//     <object name="Buttons"><Rect size="230 80"/><LineUp way="Right" gap="8 0"/>...</object>
#pragma once

#include "engine/Component.h"

class Rect;

enum class ListWay { Down, Right };

struct Lines {
    ListWay way = ListWay::Down;
    int abreast = 1;  // so many children to a row; with the way to the right, to a column
    Vector2 gap{8, 8};

    // Places what is shown, the first line so far behind the start. Answers the length of all.
    float Put(Object& holder, float from) const;
    float Room(const Object& holder) const;  // the holder's own length

  private:
    using Line = std::vector<Ref<Rect>>;
    // Sizes as the lines go: x along the way, y across.
    Vector2 Turned(Vector2 size) const;
    float Thickness(const Line& line) const;
    void PutLine(const Object& holder, const Line& line, float from, float width) const;
};

// Keeps its children in line, whatever is shown or hidden among them.
class LineUp : public Component {
  public:
    ListWay way = ListWay::Down;
    int abreast = 1;
    Vector2 gap{8, 8};
    float align = 0.5f;  // where all of them stand in the room that there is: 0 start, 1 end

    void OnShow() override { LayOut(); }
    void OnLateFrame() override { LayOut(); }

  private:
    void LayOut();
};
