#include "framework/sound/CharacterVoiceData.h"

#include "engine/Log.h"
#include "engine/assets/Bundle.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Json.h"
#include "framework/EnumUtils.h"

namespace Core::Sound {

CharacterVoiceList::Clip CharacterVoiceList::Get(int32_t index) const {
    if (index >= 0 && index < Count()) return m_list[static_cast<size_t>(index)];
    Engine::Log::Error("list is null");
    return nullptr;
}

const Engine::AssetKind CharacterVoiceData::Kind{
    "data", [](const std::string& name, Engine::SharedBytes bytes) -> Engine::AssetMaker {
        return [name, content = Engine::Json::Parse(bytes.Text())](Engine::Bundle& home) {
            CharacterVoiceTable table;
            for (const auto& [type, clips] : content.Members()) {
                CharacterVoiceList& list = table[EnumUtils::ParseEnum<CharacterVoiceType>(type)];
                for (const Engine::Json& clip : clips.Elements())
                    list.Add(home.Load<Engine::AudioClip>(clip.Text()));
            }
            return Engine::MakePtr<CharacterVoiceData>(name, std::move(table));
        };
    }};

} // namespace Core::Sound
