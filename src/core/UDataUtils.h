// Tells of which kind a row of a table file is, by what the row says of itself.
#pragma once

#include "core/UDataBase.h"

enum class UDataType {
    未定义 = 0,
    UDataItem = 1,
    UDataRole = 2,
    UDataSkill = 3,
    UDataBuff = 4,
    UDataEquip = 5,
    UDataShop = 6,
    UDatapayConfig = 7,
};

class UDataUtils {
  public:
    static UDataType GetDataType(const Ref<UDataBase>& data);
    static UDataType GetDataTypeById(int id);
    static bool IsTypeOf(int id, UDataType type) { return GetDataTypeById(id) == type; }
    static bool IsTypeOf(const Ref<UDataBase>& data, UDataType type) {
        return data && GetDataType(data) == type;
    }
};
