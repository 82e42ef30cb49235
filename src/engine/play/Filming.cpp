/*
 * Saves the drawn picture as PNG files and hands the sound on to a SoundFile, with AddFrame as the
 * beat for both.
 */
#include "engine/play/Filming.h"

#include <filesystem>

#include "engine/picture/Picture.h"
#include "engine/picture/Window.h"
#include "engine/play/SoundFile.h"

// Here Window and SoundFile are complete types, which unique_ptr needs to delete them.
Filming::Filming() = default;
Filming::~Filming() = default;

void Filming::Shoot(const std::string& file) {
    // Made for the first picture and kept for later ones.
    if (!window) window = std::make_unique<Window>(Window::Kind::Unseen);
    const std::filesystem::path place = std::filesystem::path(file).parent_path();
    if (!place.empty()) std::filesystem::create_directories(place);
    Picture::SavePng(file);
}

void Filming::Film(const std::string& newFolder, int newEvery) {
    folder = newFolder;
    every = newEvery;
    frames = 0;
}

void Filming::Record(const std::string& file) {
    // Closes the old recording before a new one may open the same file.
    sound.reset();
    if (!file.empty()) sound = std::make_unique<SoundFile>(file);
}

void Filming::AddFrame() {
    if (sound) sound->AddFrame();
    // With `every` at 3, the first pictures are 000003.png and 000006.png.
    if (every <= 0 || ++frames % every != 0) return;
    const std::string number = std::to_string(frames);
    const size_t zeros = 6 - std::min<size_t>(number.size(), 6);  // so that files sort by time
    Shoot(folder + "/" + std::string(zeros, '0') + number + ".png");
}
