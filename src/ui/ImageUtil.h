// Pictures for code that has only their names: whether there is such a one, and which belong
// together. The atlases in data/UI/Atals/ list them; data/UI/Pictures.xml says what they look like.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Image;

class AtlasMap : public Component {
  public:
    std::string mAtalsName;
    List<std::string> spriteList;
};

class ImageUtil {
  public:
    static void LoadAll();          // when the first picture is asked for
    static Sequence LoadAllAync();  // the same, over several frames

    static std::string GetSprite(const std::string& imageName);  // "" when there is none
    static bool HasImage(const std::string& imageName) { return !GetSprite(imageName).empty(); }
    // None when there is no such atlas.
    static const List<std::string>* GetSpritesAt(const std::string& folderName);
    static List<std::string> GetSpriteWithPrefix(const std::string& prefix);
    // Left as it was, and a line in the log, when there is no such picture.
    static void SetSprite(const Ref<Image>& image, const std::string& spriteName);

  private:
    static void Add(const std::string& file);
};
