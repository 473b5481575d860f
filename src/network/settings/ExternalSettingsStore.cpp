#include "network/settings/ExternalSettingsStore.h"

#include "engine/Log.h"
#include "engine/assets/Resources.h"
#include "engine/assets/TextAsset.h"
#include "engine/data/JsonRecord.h"
#include "engine/security/Ciphers.h"
#include "network/settings/UserBuildSettingConst.h"

#include <SettingsCipher.h>

namespace Core::Network {

using Engine::Json;

ExternalSettingsStore& ExternalSettingsStore::Instance() {
    static Engine::ProgramWide<ExternalSettingsStore> s_instance;
    return s_instance.Get();
}

void ExternalSettingsStore::CheckForExternalSettings(const std::function<void()>& callback) {
    const std::string asset = ReadAsset();
    std::string settingsText = asset;
    try {
        settingsText = DecryptJson(Json::Parse(asset)["data"].Text());
    } catch (const std::exception& error) {
        // Don't log the text itself: it may contain the consumer secret.
        Engine::Log::Warning(std::string("the settings can't be decrypted and are read as plain text: ") +
                             error.what());
    }
    ReceiveExternalSettings(settingsText);
    if (callback) callback();
}

std::string ExternalSettingsStore::ReadAsset() const {
    if (!m_replacement.empty()) return m_replacement;
    const Engine::Ptr<Engine::TextAsset> asset = Engine::Resources::Load<Engine::TextAsset>("environment");
    if (!asset) throw std::runtime_error("the settings are missing");
    return std::string(asset->Text());
}

std::string ExternalSettingsStore::DecryptJson(std::string_view data) {
    // The encrypted part follows a prefix and a time stamp.
    const size_t firstColon = data.find(':');
    const size_t secondColon = firstColon == data.npos ? data.npos : data.find(':', firstColon + 1);
    if (secondColon == data.npos) throw std::runtime_error("expected three parts separated by colons");
    const std::string_view rest = data.substr(secondColon + 1);
    const std::optional<std::string> bytes = Engine::Base64::Decode(rest.substr(0, rest.find(':')));
    if (!bytes) throw std::runtime_error("they aren't valid base64");
    const Engine::Aes256 cipher{Engine::Base64::Decode(SettingsCipher::Key).value(),
                                Engine::Base64::Decode(SettingsCipher::Vector).value()};
    std::optional<std::string> text = cipher.Decipher(*bytes);
    if (!text) throw std::runtime_error("they were encrypted by another build");
    constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
    if (text->starts_with(ByteOrderMark)) text->erase(0, ByteOrderMark.size());
    return *text;
}

void ExternalSettingsStore::ReceiveExternalSettings(std::string_view settingsText) {
    EnvironmentSettings settings;
    const Json json = Json::Parse(settingsText);
    if (json.GetKind() == Json::Kind::Dictionary)
        Engine::ReadJson(json, EnvironmentSettings::Type, &settings);
    m_cachedSettings = settings;
    UserBuildSettingConst::Instance().ApplyExternalSettings(settings);
    if (!settings.Log) Engine::Log::SetEnabled(false);
    SetupVersionInfo();
}

void ExternalSettingsStore::SetupVersionInfo() const {
    UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    settings.SetVersion(1, 8, 0);
    Engine::Log::Debug("<color=yellow>version : " + settings.Version() + " [#2557]</color>");
}

} // namespace Core::Network
