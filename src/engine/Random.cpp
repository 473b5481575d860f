#include "engine/Random.h"

#include <openssl/rand.h>

#include <algorithm>
#include <random>
#include <stdexcept>

namespace Engine {
namespace {

std::mt19937_64& Generator() {
    static std::mt19937_64 generator(std::random_device{}());
    return generator;
}

std::vector<double>& Scripted() {
    static std::vector<double> fractions; // in reverse order
    return fractions;
}

// From 0 to 1. Only a scripted one can be 1 itself.
double NextFraction() {
    if (std::vector<double>& fractions = Scripted(); !fractions.empty()) {
        const double fraction = fractions.back();
        fractions.pop_back();
        return fraction;
    }
    constexpr int Precision = 53; // bits of a double
    const uint64_t bits = Generator()() >> (64 - Precision);
    return static_cast<double>(bits) / static_cast<double>(uint64_t{1} << Precision);
}

} // namespace

int32_t Random::Integer(int32_t min, int32_t max) {
    if (max <= min) return min;
    const int64_t count = int64_t{max} - min;
    const auto index = static_cast<int64_t>(NextFraction() * static_cast<double>(count));
    return static_cast<int32_t>(min + std::min(index, count - 1)); // the fraction may be 1
}

float Random::Float(float min, float max) {
    return min + (max - min) * static_cast<float>(NextFraction());
}

void Random::Seed(uint64_t seed) {
    Generator().seed(seed);
    Scripted().clear();
}

void Random::SetNextResults(std::vector<double> parts) {
    std::reverse(parts.begin(), parts.end());
    Scripted() = std::move(parts);
}

std::string SystemRandom::Bytes(size_t count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(count)) != 1)
        throw std::runtime_error("can't get random numbers from the system");
    return bytes;
}

uint32_t SystemRandom::Number() {
    const std::string bytes = Bytes(sizeof(uint32_t));
    uint32_t number = 0;
    for (const char byte : bytes) number = number << 8 | static_cast<unsigned char>(byte);
    return number;
}

std::string SystemRandom::Guid() {
    std::string bytes = Bytes(16);
    // These bits mark a random id (version 4).
    bytes[6] = static_cast<char>((bytes[6] & 0x0F) | 0x40);
    bytes[8] = static_cast<char>((bytes[8] & 0x3F) | 0x80);
    std::string text;
    for (size_t index = 0; index < bytes.size(); ++index) {
        if (index == 4 || index == 6 || index == 8 || index == 10) text += '-';
        const auto byte = static_cast<unsigned char>(bytes[index]);
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

} // namespace Engine
