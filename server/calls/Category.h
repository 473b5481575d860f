#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

struct Call;

// A group of calls, which the game addresses as CATEGORY/FUNCTION. Defining an object of this class adds its
// functions to the server, so each feature can have its calls in a file of its own:
//
//     const Category item{"item", {{"getUserData", nullptr, {"items"}}, {"sell", Sell}}};
class Category {
public:
    struct Function {
        std::string_view Name;
        void (*Answer)(Call& call);       // null: there is nothing to do
        std::vector<std::string> Sends{}; // lists that every reply carries, changed or not
    };

    Category(std::string_view name, std::initializer_list<Function> functions);

    // Returns null if there is no such function. "getUserData" exists for every category, if only with an
    // empty reply.
    static const Function* Find(std::string_view category, std::string_view function);
};

} // namespace Server
