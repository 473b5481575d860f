#include "server/calls/Category.h"

#include <map>
#include <stdexcept>

namespace Server {

namespace {

using Registry = std::map<std::string, Category::Function, std::less<>>;

Registry& Functions() {
    static Registry functions;
    return functions;
}

std::string Route(std::string_view category, std::string_view function) {
    return std::string(category) + "/" + std::string(function);
}

} // namespace

Category::Category(std::string_view name, std::initializer_list<Function> functions) {
    for (const Function& function : functions)
        if (!Functions().emplace(Route(name, function.Name), function).second)
            throw std::logic_error(Route(name, function.Name) + " is registered twice");
}

const Category::Function* Category::Find(std::string_view category, std::string_view function) {
    static const Function EmptyUserData{"getUserData", nullptr};
    const auto found = Functions().find(Route(category, function));
    if (found != Functions().end()) return &found->second;
    return function == EmptyUserData.Name ? &EmptyUserData : nullptr;
}

} // namespace Server
