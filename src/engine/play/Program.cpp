#include "engine/play/Program.h"

void Program::LoadFirstScene() { Scenes::Load("Start"); }

int Program::Run() { return 0; }
std::optional<Vector2> Program::FindButton(const std::string&) { return std::nullopt; }
void Program::SavePicture(const std::string&) {}
