// What the game reads from data/, found by path without an ending: templates, clips, graphs, texts.
// Paths are case-sensitive and may hold dots. What is missing is none and a line in the log.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ClassInfo.h"
#include "engine/Object.h"

// A resource that is shared by all who use it: an animator graph, a sound, a picture. A class
// derived from it names its fields with BIND; its file holds one element with the class's name.
class Resource : public Thing {
  public:
    std::string path;
    // After its fields were read; throws an Error when they make no sense together.
    virtual void OnLoaded() {}
};

class Resources {
  public:
    // The hidden object that copies are made of; it never runs a step itself.
    static Ref<Object> Template(const std::string& path);
    template <class T>
    static Ref<T> Load(const std::string& path) {
        return static_cast<T*>(Load(path, ClassInfo::Of<T>()).Get());
    }
    static Ref<Resource> Load(const std::string& path, const ClassInfo& info);
    // One that stands inside another file; made at the first call for this place.
    static Ref<Resource> Make(const std::string& place, const ClassInfo& info,
                              const std::function<void(Resource&)>& fill);
    // Fills a bound record from a file with one element; false, and a line in the log for each
    // fault, when something in it is wrong.
    template <class T>
    static bool Read(const std::string& path, T& record) {
        return Read(path, &record, ClassInfo::Of<T>());
    }
    static bool Read(const std::string& path, void* record, const ClassInfo& info);

    static std::string Text(const std::string& path);  // with its ending; "" when missing
    static std::vector<std::string> Below(const std::string& folder);  // files, with endings
    static bool Has(const std::string& pathWithEnding);

    static void SetFolder(const std::string& folder);  // where data/ lies
};
