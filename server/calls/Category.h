#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

struct Call;

// A group of calls as the game addresses them: CATEGORY/FUNCTION. An object of this class adds its functions
// to the server, so a feature's calls stand in a file of their own:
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

    // Every category can be asked for what the player has of it, if only to hear that it is nothing.
    static const Function* Find(std::string_view category, std::string_view function);
};

} // namespace Server
