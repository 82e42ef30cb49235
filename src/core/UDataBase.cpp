#include "core/UDataBase.h"

#include "core/Texts.h"
#include "engine/Numbers.h"

BIND(UDataBase, Thing) {
    FIELDS(id, name, dataType);
}

void UDataBase::InitValues() {
    const ClassInfo& info = *ClassInfo::FindType(typeid(*this));
    for (const ClassInfo::Field& field : info.Fields())
        if (field.name != "dataType")
            AddValue(field.name, values::Write(field.In(this), *field.type));
}

bool UDataBase::CheckProperty(const std::string& propertyName, const std::string& value) const {
    const auto found = Values.find(propertyName);
    return found != Values.end() && found->second == value;
}

List<int> UDataBase::ParseToIntArray(const std::string& data) {
    List<int> numbers;
    for (const std::string& part : Split(data, ',')) {
        int number = 0;
        ParseNumber(part, number);
        numbers.Add(number);
    }
    return numbers;
}
