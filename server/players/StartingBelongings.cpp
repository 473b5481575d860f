#include "server/players/StartingBelongings.h"

#include "server/players/Player.h"
#include "server/storage/JsonText.h"

#include <functional>
#include <map>

namespace Server {

namespace {

using Codes = std::function<std::string(const std::string& name)>;

void FillIn(Json::Value& value, const Codes& codeOf) {
    if (value.isString() && value.asString().starts_with('@'))
        value = codeOf(value.asString());
    else if (value.isArray() || value.isObject())
        for (Json::Value& member : value) FillIn(member, codeOf);
}

// A list replaces the whole list, a record only the members it has.
void Override(Json::Value& belongings, const Json::Value& others) {
    if (!others.isObject()) {
        belongings = others;
        return;
    }
    for (const std::string& member : others.getMemberNames()) belongings[member] = others[member];
}

} // namespace

void StartingBelongings::Equip(Player& player, const std::string& date, bool isBeforeTutorial) const {
    std::map<std::string, std::string> codes{{"@now", date}}; // what replaces each "@NAME" in the files
    const Codes codeOf = [&](const std::string& name) {
        std::string& code = codes[name];
        if (code.empty()) code = player.NewCode();
        return code;
    };
    for (const auto& file : std::filesystem::directory_iterator(m_folder)) {
        if (!file.is_regular_file() || file.path().extension() != ".json") continue;
        Json::Value& belongings = player.Change(file.path().stem().string());
        belongings = ReadJsonFile(file.path());
        const std::filesystem::path firstSteps = m_folder / "first-steps" / file.path().filename();
        if (isBeforeTutorial && std::filesystem::exists(firstSteps))
            Override(belongings, ReadJsonFile(firstSteps));
        FillIn(belongings, codeOf);
    }
    Json::Value& user = player.Change("user");
    user["userCd"] = std::to_string(player.Id());
    user["displayId"] = std::to_string(player.Id());
}

} // namespace Server
