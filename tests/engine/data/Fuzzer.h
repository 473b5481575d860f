#pragma once

#include <random>
#include <string>

namespace Tests {

// Damages a text in a few random places. Each call causes different damage, but every run of the program
// causes the same.
class Fuzzer {
public:
    std::string Damage(std::string text) {
        for (int blows = Number(1, 4); blows > 0 && !text.empty(); --blows) {
            const size_t place = static_cast<size_t>(Number(0, static_cast<int>(text.size()) - 1));
            switch (Number(0, 4)) {
            case 0:
                text[place] = static_cast<char>(Number(0, 255));
                break;
            case 1:
                text.resize(place);
                break;
            case 2:
                text.erase(place, static_cast<size_t>(Number(1, 9)));
                break;
            case 3:
                text.insert(place, text.substr(0, static_cast<size_t>(Number(1, 40))));
                break;
            default:
                text.insert(place, std::string(static_cast<size_t>(Number(1, 5)), '\xff'));
                break;
            }
        }
        return text;
    }

private:
    int Number(int least, int most) { return std::uniform_int_distribution(least, most)(m_random); }
    std::mt19937 m_random{2024};
};

} // namespace Tests
