/*
 * Numbers the breaks between levels and remembers in which one each guest last came.
 */
#include "menus/Interlude.h"

bool Interlude::MayCome(Guest guest) {
    // A guest of interlude 3 is refused in 4, where the difference is 1, and admitted in 5.
    return !hasCompany && number - last[guest] > 1;
}

void Interlude::Came(Guest guest) {
    last[guest] = number;
    Came();
}

void Interlude::End() {
    ++number;
    hasCompany = false;
}
