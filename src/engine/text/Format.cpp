#include "engine/text/Format.h"

#include <cmath>
#include <cstdio>
#include <cstdlib>

namespace Engine {
namespace {

// A number in decimal digits: 0.DIGITS × 10^Point. Rounding works on these digits and not on the binary value
// behind them, so that 2.675 becomes 2.68.
struct Decimal {
    bool IsNegative = false;
    std::string Digits; // without zeros at either end; empty for 0
    int Point = 0;

    static Decimal Of(int64_t number) {
        Decimal decimal{number < 0, std::to_string(number)};
        if (number < 0) decimal.Digits.erase(0, 1);
        decimal.Point = static_cast<int>(decimal.Digits.size());
        decimal.Trim();
        return decimal;
    }

    static Decimal Of(double number, int precision) {
        char text[40];
        std::snprintf(text, sizeof text, "%.*e", precision - 1, std::fabs(number)); // like 1.25000e+02
        Decimal decimal{std::signbit(number)};
        const char* next = text;
        for (; *next != 'e'; ++next)
            if (*next != '.') decimal.Digits += *next;
        // The text has one digit before the point, a Decimal none.
        decimal.Point = std::atoi(next + 1) + 1;
        decimal.Trim();
        return decimal;
    }

    void Trim() {
        while (!Digits.empty() && Digits.back() == '0') Digits.pop_back();
        if (Digits.empty()) *this = {};
    }

    void RoundTo(int decimals) {
        const int kept = Point + decimals; // digits
        if (kept >= static_cast<int>(Digits.size())) return;
        if (kept < 0) {
            *this = {};
            return;
        }
        const bool roundsUp = Digits[static_cast<size_t>(kept)] >= '5';
        Digits.resize(static_cast<size_t>(kept));
        if (roundsUp) {
            // Nines at the end become zeros, which aren't kept, and raise the digit before them.
            while (!Digits.empty() && Digits.back() == '9') Digits.pop_back();
            if (!Digits.empty()) {
                ++Digits.back();
            } else {
                Digits = "1";
                ++Point;
            }
        }
        Trim();
    }

    std::string WholePart(int leastDigits) const {
        std::string text;
        for (int place = 0; place < Point; ++place)
            text += place < static_cast<int>(Digits.size()) ? Digits[static_cast<size_t>(place)] : '0';
        if (static_cast<int>(text.size()) < leastDigits)
            text.insert(0, static_cast<size_t>(leastDigits) - text.size(), '0');
        return text;
    }

    std::string Decimals(int least) const {
        std::string text;
        for (int place = Point; place < static_cast<int>(Digits.size()); ++place)
            text += place < 0 ? '0' : Digits[static_cast<size_t>(place)];
        if (static_cast<int>(text.size()) < least) text.append(static_cast<size_t>(least) - text.size(), '0');
        return text;
    }
};

struct NumberForm {
    int MinDigits = 1;
    int MinDecimals = 0;
    int MaxDecimals = 0;
    bool HasGroups = false;
    std::string_view Before, After; // literal text around the number
};

std::string ToText(Decimal decimal, const NumberForm& form) {
    decimal.RoundTo(form.MaxDecimals);
    std::string whole = decimal.WholePart(form.MinDigits);
    if (form.HasGroups)
        for (size_t place = whole.size(); place > 3; place -= 3) whole.insert(place - 3, 1, ',');
    std::string text(decimal.IsNegative ? "-" : "");
    text.append(form.Before).append(whole);
    if (const std::string decimals = decimal.Decimals(form.MinDecimals); !decimals.empty())
        text.append(".").append(decimals);
    return text.append(form.After);
}

// Very large and very small numbers are written as 1.5E+20.
std::string Shortest(const Decimal& decimal, int precision) {
    constexpr int AllDecimals = 400;
    const int exponent = decimal.Point - 1;
    const bool isPlain = decimal.Digits.empty() || (exponent >= -5 && exponent < precision);
    if (isPlain) return ToText(decimal, {.MaxDecimals = AllDecimals});
    std::string text = decimal.IsNegative ? "-" : "";
    text += decimal.Digits.front();
    if (decimal.Digits.size() > 1) text.append(".").append(decimal.Digits, 1);
    char end[16];
    std::snprintf(end, sizeof end, "E%+03d", exponent);
    return text + end;
}

// d2, N0, F1, P: a letter and an optional number of digits.
bool IsStandardForm(std::string_view form) {
    if (form.find_first_of("DdNnFfPp") != 0) return false;
    return form.size() <= 3 && form.find_first_not_of("0123456789", 1) == std::string_view::npos;
}

std::string ToText(Decimal decimal, std::string_view form) {
    if (IsStandardForm(form)) {
        const bool hasDigits = form.size() > 1;
        const int digits = hasDigits ? std::atoi(std::string(form.substr(1)).c_str()) : 1;
        const int decimals = hasDigits ? digits : 2;
        switch (form.front()) {
        case 'D':
        case 'd':
            return ToText(decimal, {.MinDigits = std::max(digits, 1)});
        case 'P':
        case 'p':
            decimal.Point += 2;
            return ToText(
                decimal, {.MinDecimals = decimals, .MaxDecimals = decimals, .HasGroups = true, .After = "%"});
        default: // N and F
            return ToText(decimal, {.MinDecimals = decimals,
                                    .MaxDecimals = decimals,
                                    .HasGroups = form.front() == 'N' || form.front() == 'n'});
        }
    }

    const size_t start = form.find_first_of("#0.");
    if (start == std::string_view::npos) throw FormatError("invalid number format: " + std::string(form));
    const size_t end = form.find_last_of("#0.") + 1;
    const std::string_view pattern = form.substr(start, end - start);
    NumberForm parts{.MinDigits = 0, .Before = form.substr(0, start), .After = form.substr(end)};
    bool isAfterPoint = false;
    for (const char sign : pattern) {
        if (sign == '.') isAfterPoint = true;
        if (sign == ',') parts.HasGroups = true;
        if (!isAfterPoint && sign == '0') ++parts.MinDigits;
        if (isAfterPoint && sign != '.') ++parts.MaxDecimals;
        if (isAfterPoint && sign == '0') parts.MinDecimals = parts.MaxDecimals;
    }
    if (form.find('%') != std::string_view::npos) decimal.Point += 2;
    return ToText(decimal, parts);
}

std::string ToText(double number, int precision, std::string_view form) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
    const Decimal decimal = Decimal::Of(number, precision);
    return form.empty() ? Shortest(decimal, precision) : ToText(decimal, form);
}

struct ToTextVisitor {
    std::string_view Form;

    std::string operator()(bool flag) const { return flag ? "True" : "False"; }
    std::string operator()(int64_t number) const {
        return Form.empty() ? std::to_string(number) : ToText(Decimal::Of(number), Form);
    }
    std::string operator()(float number) const { return ToText(number, /*precision=*/7, Form); }
    std::string operator()(double number) const { return ToText(number, /*precision=*/15, Form); }
    std::string operator()(std::string_view text) const { return std::string(text); }
    std::string operator()(DateTime date) const {
        return date.ToString(Form.empty() ? "yyyy/MM/dd HH:mm:ss" : Form);
    }
};

} // namespace

std::string FormatValue::ToString(std::string_view form) const {
    return std::visit(ToTextVisitor{form}, m_value);
}

std::string FormatValues(std::string_view pattern, std::span<const FormatValue> values) {
    const auto fail = [whole = pattern] [[noreturn]] (const char* why) {
        throw FormatError(std::string(why) + ": " + std::string(whole));
    };
    std::string text;
    text.reserve(pattern.size() + 16 * values.size());
    while (!pattern.empty()) {
        const size_t brace = pattern.find_first_of("{}");
        text += pattern.substr(0, brace);
        if (brace == std::string_view::npos) break;
        const char sign = pattern[brace];
        pattern.remove_prefix(brace + 1);
        if (pattern.starts_with(sign)) { // doubled: it stands for itself
            text += sign;
            pattern.remove_prefix(1);
            continue;
        }

        const size_t end = pattern.find('}');
        if (sign == '}' || end == std::string_view::npos) fail("unmatched brace");
        const std::string_view placeholder = pattern.substr(0, end);
        const size_t digits = std::min(placeholder.find_first_not_of("0123456789"), placeholder.size());
        const bool hasForm = digits < placeholder.size();
        if (digits == 0 || digits > 2 || (hasForm && placeholder[digits] != ':')) fail("invalid placeholder");
        size_t index = 0;
        for (const char digit : placeholder.substr(0, digits))
            index = index * 10 + static_cast<size_t>(digit - '0');
        if (index >= values.size()) fail("missing value for a placeholder");
        const std::string_view form = hasForm ? placeholder.substr(digits + 1) : std::string_view();
        text += values[index].ToString(form);
        pattern.remove_prefix(end + 1);
    }
    return text;
}

} // namespace Engine
