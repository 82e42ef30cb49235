/*
 * Mixes one step of sound after each frame and appends it as 16-bit stereo, behind a header that
 * is written first to hold the place and again at the end with the true length.
 */
#include "engine/play/SoundFile.h"

#include <array>

#include "engine/Clock.h"
#include "engine/sound/Recording.h"

namespace {
constexpr uint32_t bytesOfPair = 2 * sizeof(int16_t);  // left and right
}  // namespace

SoundFile::SoundFile(const std::string& file) : stream(file, std::ios::binary) {
    if (!stream) throw Error("can't write " + file);
    WriteHeader();
}

// Only now its length is known.
SoundFile::~SoundFile() {
    // Both headers take 44 bytes, so the second covers the first exactly.
    stream.seekp(0);
    WriteHeader();
}

void SoundFile::AddFrame() {
    // The half rounds to the nearest pair.
    constexpr auto pairs = static_cast<int>(Recording::rate * Clock::step + 0.5f);
    std::array<float, 2 * pairs> mix{};
    Audio::Mix(mix.data(), pairs);
    std::array<int16_t, 2 * pairs> samples{};
    std::transform(mix.begin(), mix.end(), samples.begin(),
                   [](float sample) { return static_cast<int16_t>(sample * 32767); });
    stream.write(reinterpret_cast<const char*>(samples.data()), sizeof samples);
    bytes += sizeof samples;
}

void SoundFile::WriteHeader() {
    // The argument's type sets the width of its field, hence the explicit types below.
    const auto write = [this](auto number) {
        stream.write(reinterpret_cast<const char*>(&number), sizeof number);
    };
    stream << "RIFF";
    // Counts what follows this field: 36 more bytes of header, then the sound.
    write(bytes + 36);
    stream << "WAVEfmt ";
    write(uint32_t{16});  // bytes of the format
    write(uint16_t{1});   // plain samples
    write(uint16_t{2});
    write(uint32_t{Recording::rate});
    write(Recording::rate * bytesOfPair);
    write(uint16_t{bytesOfPair});
    write(uint16_t{16});  // bits of a sample
    stream << "data";
    write(bytes);
}
