#pragma once

#include <json/json.h>
#include <string>
#include <utility>
#include <vector>

// A plain HTTP caller, so that the server is tried by something other than the game's own requests.
class Caller {
public:
    struct Reply {
        long Status = 0; // 0: no answer
        std::string Body;

        Json::Value Json() const;
    };
    using Fields = std::vector<std::pair<std::string, std::string>>;

    explicit Caller(int port);

    Reply Get(const std::string& path) const;
    Reply Post(const std::string& route, const Fields& fields = {{"dummy", "dummy"}}) const;

private:
    Reply Send(const std::string& path, const std::string* form,
               const std::vector<std::string>& headers) const;

    std::string m_base;
};
