#pragma once

#include "engine/net/Uri.h"

#include <string>
#include <utility>
#include <vector>

namespace Engine {

// An ordered list of text fields, sent as the body of a POST.
class HttpForm {
public:
    static constexpr const char* ContentType = "application/x-www-form-urlencoded";

    void Add(std::string name, std::string value) {
        m_fields.emplace_back(std::move(name), std::move(value));
    }
    const std::vector<std::pair<std::string, std::string>>& Fields() const { return m_fields; }

    std::string Encode() const {
        std::string text;
        for (const auto& [name, value] : m_fields) {
            if (!text.empty()) text += '&';
            text += Uri::Escape(name) + '=' + Uri::Escape(value);
        }
        return text;
    }

private:
    std::vector<std::pair<std::string, std::string>> m_fields;
};

} // namespace Engine
