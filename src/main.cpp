#include <cstring>
#include <iostream>

#include "engine/play/Program.h"
#include "engine/play/Script.h"

int main(int count, char** arguments) {
    if (count == 1) return Program::Run();
    if (count == 3 && std::strcmp(arguments[1], "--play") == 0) return Script::Play(arguments[2]);
    std::cerr << "convoy               plays the game\n"
                 "convoy --play FILE   plays a script\n";
    return 2;
}
