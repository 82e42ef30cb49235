#include "core/UDataUtils.h"

#include "core/UDataManager.h"

BIND_ENUM(UDataType, 未定义, UDataItem, UDataRole, UDataSkill, UDataBuff, UDataEquip, UDataShop,
          UDatapayConfig)

UDataType UDataUtils::GetDataType(const Ref<UDataBase>& data) {
    if (!data) return UDataType::未定义;
    for (const UDataType type :
         {UDataType::UDataItem, UDataType::UDataRole, UDataType::UDataSkill, UDataType::UDataBuff,
          UDataType::UDataEquip, UDataType::UDataShop, UDataType::UDatapayConfig})
        if (binding::EnumName(typeid(UDataType), static_cast<long long>(type)) == data->dataType)
            return type;
    return UDataType::未定义;
}

UDataType UDataUtils::GetDataTypeById(int id) {
    return GetDataType(UDataManager::GetValueById(id));
}
