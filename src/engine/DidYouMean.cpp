#include "engine/DidYouMean.h"

#include <cctype>
#include <numeric>

#include "engine/ClassInfo.h"

namespace {
bool IsSameLetter(char a, char b) {
    return std::tolower(static_cast<unsigned char>(a)) ==
           std::tolower(static_cast<unsigned char>(b));
}

// How many letters have to be added, left out or changed; large and small ones are the same.
size_t Difference(std::string_view a, std::string_view b) {
    std::vector<size_t> row(b.size() + 1);  // from the letters of `a` so far to each start of `b`
    std::iota(row.begin(), row.end(), size_t{0});
    for (size_t i = 0; i < a.size(); ++i) {
        size_t diagonal = std::exchange(row[0], i + 1);
        for (size_t j = 0; j < b.size(); ++j) {
            const size_t changed = diagonal + (IsSameLetter(a[i], b[j]) ? 0 : 1);
            diagonal = row[j + 1];
            row[j + 1] = std::min({changed, row[j] + 1, diagonal + 1});
        }
    }
    return row.back();
}
}  // namespace

std::string DidYouMean(std::string_view written, const std::vector<std::string>& known) {
    size_t least = std::min<size_t>(written.size() / 2, 2) + 1;
    const std::string* nearest = nullptr;
    for (const std::string& each : known) {
        const size_t difference = Difference(written, each);
        if (difference >= least || each == written) continue;
        least = difference;
        nearest = &each;
    }
    return nearest ? ", did you mean \"" + *nearest + "\"?" : "";
}

std::string DidYouMeanClass(std::string_view written) {
    std::vector<std::string> names;
    for (const ClassInfo* const info : ClassInfo::All()) names.push_back(info->name);
    const std::string guess = DidYouMean(written, names);
    return guess.empty() ? ", or it has no BIND" : guess;
}
