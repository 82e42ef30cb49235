// Packs and unpacks what a server delivers: a head of 13 bytes, with the length in it, and the
// packed stream.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

class LZMA {
  public:
    // None for what is damaged, or would be longer than this: the head may say anything.
    static std::optional<std::string> Decompress(const std::string& packed, size_t mostBytes);
    static std::string Compress(const std::string& content);
    // The usual 32-bit checksum of a part of the data.
    static uint32_t GetCRC(const std::string& data, size_t offset, size_t size);
};
