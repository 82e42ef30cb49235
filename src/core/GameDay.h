// The day that daily gifts and limits belong to: the date where the player lives. When his clock
// was set back, the last one goes on until the next midnight. So no date pays twice by going there
// and back, and nobody waits for a date that was a mistake.
#pragma once

struct DateTime;

struct GameDay {
    static DateTime Today();
    static int OfYear();  // from 1
};
