// Reads one file of data/ into objects, resources or records. What is wrong in it is logged with
// file and line, and the rest still loads, so that one look shows all that needs mending.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/Object.h"
#include "engine/Value.h"

namespace pugi {
class xml_node;
class xml_attribute;
}  // namespace pugi

class DataFile : private ReferenceReader {
  public:
    explicit DataFile(const std::string& path);  // below data/, with its ending
    ~DataFile() override;

    bool IsReadable() const;  // it is there and its text is whole
    bool IsFaultless() const { return faults == 0; }
    // The first fault that any reader of this file has met, as it stands in the log; "" when it is
    // whole. A name of something that isn't there is none: whoever names it does without.
    static std::string FaultIn(const std::string& path);
    static void ForgetFaults(const std::string& folder);  // those below it; "": all

    // The objects of the file, outside the world: one for a template, several for a scene.
    std::vector<Object*> Objects();
    // Fills an object of this class from the root element.
    void ReadInto(void* owner, const ClassInfo& info);

  private:
    using Node = pugi::xml_node;
    struct Text;

    void TakeDefaults();
    Object* MakeObject(const Node& node);
    Object* PlaceTemplate(const Node& node);
    void ReadObject(Object& object, const Node& node);
    void ReadObjectAttributes(Object& object, const Node& node);
    void ReadChildObject(Object& object, const Node& node);
    void ReadComponent(Object& object, const Node& node);
    void ReadFields(void* owner, const ClassInfo& info, const Node& node);
    void ReadEntry(void* owner, const ClassInfo& info, const Node& node,
                   std::vector<const void*>& startedLists);
    void ReadValue(void* value, const ValueType& type, const Node& node);
    void MakeResource(void* field, const ValueType& type, const Node& node);
    bool ReadPrototype(void* owner, const ClassInfo& info, const Node& node,
                       std::vector<const void*>& startedLists);
    static void* NextEntry(void* list, const ValueType& type,
                           std::vector<const void*>& startedLists);

    void Refer(void* field, const ValueType& type, std::string_view text) override;
    void ReadAllFields();
    Thing* FindInFile(const std::string& wanted) const;

    int LineAt(size_t offset) const;
    void Report(size_t offset, const std::string& what);
    void Report(const std::string& text);
    std::string PlaceAt(size_t offset) const;
    void Try(const Node& node, const std::function<void()>& step);

    std::string path;
    std::unique_ptr<Text> text;
    std::vector<Object*> roots;
    size_t currentOffset = 0;
    int faults = 0;
    bool isScene = false;
};
