#include "framework/UStringBuilder.h"

void UStringBuilder::Append(const std::string& value) {
    builder += value;
    Cut();
}

void UStringBuilder::AppendToStart(const std::string& value) {
    builder.insert(0, value);
    Cut();
}

void UStringBuilder::AppendFormat(const std::string& value, const List<std::string>& args) {
    Append(Format(value, args));
}

std::string UStringBuilder::ToString() const {
    return Trimmed(builder);
}

void UStringBuilder::Cut() {
    size_t letters = 0;
    for (size_t i = 0; i < builder.size(); ++i) {
        const bool isWithinLetter = (static_cast<unsigned char>(builder[i]) & 0xC0) == 0x80;
        if (isWithinLetter || ++letters <= capacity) continue;
        builder.resize(i);
        return;
    }
}
