// What a script keeps of a game to look at and to listen to: pictures, films and sound.
#pragma once

#include <memory>
#include <string>

class SoundFile;
class Window;

class Filming {
  public:
    Filming();
    ~Filming();

    void Shoot(const std::string& file);
    // Every so many frames a picture, numbered, into this folder; 0: no more.
    void Film(const std::string& folder, int every);
    void Record(const std::string& file);  // "" ends it
    void AddFrame();                       // after each of the game's

  private:
    std::unique_ptr<Window> window;  // unseen
    std::string folder;
    int every = 0, frames = 0;
    std::unique_ptr<SoundFile> sound;
};
