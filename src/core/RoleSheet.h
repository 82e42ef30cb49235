// All that one driver, vehicle or pet has of its own: a file of data/Roles/. Whoever keeps a list
// of roles fills it from here. The role's item gives its place in the lists.
#pragma once

#include "core/PlayerProperty.h"
#include "core/RoleDataConfig.h"
#include "engine/screens/PictureBook.h"

class AudioClip;

class RoleSheet : public Component {
  public:
    // One value of all roles of a roster, by their indexes.
    template <class Value>
    static List<Value> Column(RoleType roleType, Value RoleSheet::*field) {
        List<Value> column;
        for (const Ref<RoleSheet>& sheet : All(roleType))
            column.Add(sheet ? *sheet.*field : Value());
        return column;
    }
    // By their indexes; none where a file is missing or damaged.
    static List<Ref<RoleSheet>> All(RoleType roleType);

    std::string PictureName() const;  // by its item; "" when it has none yet

    PlayerProperty tuning;
    RoleData roster;
    CostDatas advancement;           // a driver's, in badges
    Ref<AudioClip> voice, entrance;  // in the garage
    List<Ref<AudioClip>> calls;      // a driver's, in turn for the vehicles that he greets
    PictureBook::Figure picture;
};
