/*
 * Packs and unpacks with liblzma. Both ways end in Run, which takes a coder that is set up,
 * gathers its output piece by piece and frees it. Unpacking leaves the head to the library, while
 * packing writes the head itself and puts a raw stream behind it.
 */
#include "framework/LZMA.h"

#include <lzma.h>

namespace {
// Five bytes of properties come first, then eight of length: 5 + 8 = 13.
constexpr size_t headSize = 13, lengthPlace = 5;
constexpr uint64_t mostMemory = 128 << 20;  // the head also says how much the decoder wants

// Runs the coder over the whole input; none when it stops at a fault or the output gets too long.
std::optional<std::string> Run(lzma_stream& stream, const std::string& input, size_t mostBytes) {
    std::string output;
    std::array<uint8_t, 64 << 10> part;
    stream.next_in = reinterpret_cast<const uint8_t*>(input.data());
    stream.avail_in = input.size();
    lzma_ret result = LZMA_OK;
    // LZMA_OK means that there may be more to come. The output can pass the limit by at most one
    // part before the loop ends, and is then turned down below.
    while (result == LZMA_OK && output.size() <= mostBytes) {
        stream.next_out = part.data();
        stream.avail_out = part.size();
        // All the input is there from the start, hence LZMA_FINISH. Input that was cut short ends
        // in an error once the coder gets no further.
        result = lzma_code(&stream, LZMA_FINISH);
        output.append(part.begin(), part.end() - stream.avail_out);
    }
    lzma_end(&stream);
    if (result != LZMA_STREAM_END || output.size() > mostBytes) return std::nullopt;
    return output;
}
}  // namespace

std::optional<std::string> LZMA::Decompress(const std::string& packed, size_t mostBytes) {
    if (packed.size() < headSize) {
        Log::Error(packed.size() < lengthPlace ? "read encode_properties error."
                                               : "read outSize error.");
        return std::nullopt;
    }
    lzma_stream stream = LZMA_STREAM_INIT;
    if (lzma_alone_decoder(&stream, mostMemory) != LZMA_OK) return std::nullopt;
    return Run(stream, packed, mostBytes);
}

// The head tells the length, so no mark stands at the end.
std::string LZMA::Compress(const std::string& content) {
    lzma_options_lzma options{};
    lzma_lzma_preset(&options, LZMA_PRESET_DEFAULT);
    options.dict_size = 8 << 20;
    options.nice_len = 128;
    // This filter writes an end mark only when a flag in the options asks for it, and they start
    // out zeroed.
    const lzma_filter filters[] = {{LZMA_FILTER_LZMA1EXT, &options}, {LZMA_VLI_UNKNOWN, nullptr}};
    std::string head(headSize, '\0');
    lzma_stream stream = LZMA_STREAM_INIT;
    if (lzma_properties_encode(filters, reinterpret_cast<uint8_t*>(head.data())) != LZMA_OK ||
        lzma_raw_encoder(&stream, filters) != LZMA_OK)
        throw Error("nothing can be packed");
    for (size_t i = 0; i < sizeof(uint64_t); ++i)
        head[lengthPlace + i] = static_cast<char>(static_cast<uint64_t>(content.size()) >> 8 * i);
    return head + Run(stream, content, std::numeric_limits<size_t>::max()).value();
}

uint32_t LZMA::GetCRC(const std::string& data, size_t offset, size_t size) {
    const std::string part = data.substr(offset, size);
    // A size that reaches past the end is cut to what is there; an offset past the end makes
    // substr throw.
    return lzma_crc32(reinterpret_cast<const uint8_t*>(part.data()), part.size(), 0);
}
