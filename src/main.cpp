/*
 * Runs the start checks, then either the game or a script, as the arguments tell.
 */
#include <cstring>
#include <iostream>

#include "core/Books.h"
#include "engine/play/Program.h"
#include "engine/play/Script.h"
#include "garage/PanelCarport.h"
#include "platform/Consent.h"
#include "platform/NativeSide.h"
#include "ui/start/Init.h"

int main(int count, char** arguments) {
    for (void (*const check)() : {Books::Check, Init::CheckWay, PanelCarport::Check})
        Program::CheckFirst(check);
    if (count == 1) {
        // Without arguments, count is 1 for the program's name alone; a script's run does not
        // watch the network.
        NativeSide::WatchNetwork();
        return Program::Run();
    }
    // Scripts play for somebody who has agreed to the terms of use.
    if (count == 3 && std::strcmp(arguments[1], "--play") == 0)
        return Script::Play(arguments[2], {{Consent::key, 1}});
    std::cerr << "convoy               plays the game\n"
                 "convoy --play FILE   plays a script\n";
    // Arguments that fit neither form end here with a failing exit code.
    return 2;
}
