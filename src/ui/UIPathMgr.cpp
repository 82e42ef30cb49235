/*
 * Loads the table of screens at creation and looks up its rows by id. ChangeUIPath keeps the open
 * screens as a stack, whose top GetCurPath looks up.
 */
#include "ui/UIPathMgr.h"

#include <pugixml.hpp>

BIND(UIPathMgr, Component) {}

Ref<UIPathMgr> UIPathMgr::Instance;

void UIPathMgr::OnCreate() {
    Instance = *this;
    // A second creation would otherwise fail on the ids of the first.
    pathDataList.clear();
    const std::string text = Resources::Text("AllDatas/FormId.xml");
    pugi::xml_document document;
    if (!document.load_string(text.c_str())) throw Error("AllDatas/FormId can't be read");
    for (const pugi::xml_node& item : document.child("ArrayOfItem").children()) {
        // pugixml reads a missing itemId as 0, so two such rows end in the error below.
        const PathData row{item.child("itemId").text().as_int(), item.child("name").text().get()};
        if (!pathDataList.emplace(row.itemId, row).second)
            throw Error("two screens have the id " + std::to_string(row.itemId));
    }
}

void UIPathMgr::ChangeUIPath(UIPathEnum pathEnum, bool open) {
    // Closing takes off the last entry whatever pathEnum is, so screens have to close in reverse
    // order.
    if (open)
        uiPath.Add(pathEnum);
    else if (!uiPath.IsEmpty())
        uiPath.pop_back();
}

const UIPathMgr::PathData* UIPathMgr::Find(int id) const {
    const auto found = pathDataList.find(id);
    return found == pathDataList.end() ? nullptr : &found->second;
}

const UIPathMgr::PathData* UIPathMgr::GetCurPath() const {
    return uiPath.IsEmpty() ? nullptr : GetPath(uiPath.back());
}

const UIPathMgr::PathData* UIPathMgr::GetPath(UIPathEnum pathEnum) const {
    return Find(static_cast<int>(pathEnum));
}

const UIPathMgr::PathData* UIPathMgr::GetPath(int path) const {
    const PathData* const found = Find(path);
    // Still null when the table has no main menu either.
    return found ? found : GetPath(UIPathEnum::Path_MainMenu);
}
