#include "features/notification/records/NotificationSettingsModel.h"

#include "engine/Log.h"
#include "engine/text/Integer.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/JsonUtils.h"

namespace LocalNotification {

using Core::EasySaveKeyConst;

namespace {

using Type = LocalNotificationType;
using Time = LocalNotificationTime;

struct Name {
    int32_t Value;
    std::string_view Text;
};
// From the smallest value to the largest.
constexpr Name TypeNames[] = {{0, "None"},
                              {1, "StaminaMax"},
                              {2, "BPMax"},
                              {4, "CPMax"},
                              {8, "EquipmentCreate"},
                              {16, "ExpeditionFinish"},
                              {32, "LimitedQuestStart"},
                              {64, "Comeback"},
                              {128, "RPMax"},
                              {256, "CollectGoldMax"},
                              {511, "Default"}};
constexpr Name TimeNames[] = {{0, "None"},    {1, "Morning"},  {2, "Afternoon"}, {4, "Evening"},
                              {7, "Default"}, {8, "Midnight"}, {15, "All"}};

// Writes the flags as names, "Morning, Evening", or as a number if the names don't cover it.
std::string Write(int32_t flags, std::span<const Name> names) {
    if (flags == 0) return "None";
    std::string text;
    int32_t unnamed = flags;
    // The largest first, so that "Default" is preferred to the names of its parts. The first name is "None".
    for (size_t index = names.size() - 1; index > 0 && unnamed != 0; --index) {
        const Name& name = names[index];
        if ((unnamed & name.Value) != name.Value) continue;
        unnamed &= ~name.Value;
        text = std::string(name.Text) + (text.empty() ? "" : ", ") + text;
    }
    return unnamed == 0 ? text : std::to_string(flags);
}

// Reads what Write has written. Anything else is logged and skipped.
int32_t Read(std::string_view text, std::span<const Name> names) {
    int32_t flags = 0;
    while (!text.empty()) {
        const std::string_view piece = text.substr(0, text.find_first_of(", "));
        text.remove_prefix(std::min(piece.size() + 1, text.size()));
        if (piece.empty()) continue;
        const auto name = std::ranges::find(names, piece, &Name::Text);
        if (name != names.end())
            flags |= name->Value;
        else if (const auto number = Engine::ReadInteger<int32_t>(piece))
            flags |= *number;
        else
            Engine::Log::Warning("NotificationSetting Parse :" + std::string(piece));
    }
    return flags;
}

} // namespace

std::string NameOf(LocalNotificationType type) {
    return Write(static_cast<int32_t>(type), TypeNames);
}

NotificationSettingsModel::NotificationSettingsModel()
    : notificationFlags(static_cast<int32_t>(Type::Default)) {
    for (const Name& type : TypeNames)
        timeMap[static_cast<Type>(type.Value)] = static_cast<int32_t>(Time::All);
    timeMap[Type::BPMax] = timeMap[Type::RPMax] = static_cast<int32_t>(Time::Default); // not at night
}

NotificationSettingsModel::NotificationSettingsModel(std::string_view saved) : NotificationSettingsModel() {
    const Engine::Json data = Engine::Json::Parse(saved);
    if (data.GetKind() != Engine::Json::Kind::Dictionary || !data.Has("flags")) return;
    notificationFlags = Read(data["flags"].Text(), TypeNames);
    for (const Name& type : TypeNames) {
        if (data.Has(type.Text))
            timeMap[static_cast<Type>(type.Value)] = Read(data[type.Text].Text(), TimeNames);
        else if (static_cast<Type>(type.Value) == Type::CollectGoldMax) // added after the save was written
            On(Type::CollectGoldMax);
        else
            timeMap[static_cast<Type>(type.Value)] = 0;
    }
}

std::string NotificationSettingsModel::ToJson() const {
    std::vector<Engine::Json::Member> members{{"flags", Write(notificationFlags, TypeNames)}};
    for (const Name& type : TypeNames)
        members.emplace_back(type.Text, Write(timeMap.at(static_cast<Type>(type.Value)), TimeNames));
    return Engine::Json::Dictionary(members).ToText();
}

NotificationSettingsModel NotificationSettingsModel::GetSettings() {
    return NotificationSettingsModel(
        Core::EasySaveUtils::LoadData(EasySaveKeyConst::ES_LocalNotification).value_or(""));
}

void NotificationSettingsModel::SaveSettings() const {
    if (*this == GetSettings()) return;
    Engine::Log::Debug("save: " + ToJson());
    Core::EasySaveUtils::SaveData(ToJson(), EasySaveKeyConst::ES_LocalNotification);
}

void NotificationSettingsModel::Set(Type type, bool isOn) {
    const auto bits = static_cast<int32_t>(type);
    notificationFlags = isOn ? notificationFlags | bits : notificationFlags & ~bits;
}

void NotificationSettingsModel::Set(Type type, Time time, bool isOn) {
    const auto bits = static_cast<int32_t>(time);
    timeMap[type] = isOn ? timeMap[type] | bits : timeMap[type] & ~bits;
}

bool NotificationSettingsModel::IsOn(Type type) const {
    const auto bits = static_cast<int32_t>(type);
    return (notificationFlags & bits) == bits;
}

bool NotificationSettingsModel::IsOn(Type type, Time time) const {
    const auto bits = static_cast<int32_t>(time);
    return IsOn(type) && (timeMap.at(type) & bits) == bits;
}

} // namespace LocalNotification
