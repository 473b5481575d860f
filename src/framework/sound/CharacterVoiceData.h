#pragma once

#include "engine/assets/Asset.h"
#include "framework/sound/CharacterVoiceType.h"

#include <map>
#include <vector>

namespace Engine {
class AudioClip;
}

namespace Core::Sound {

// The voice lines of a character for one situation.
class CharacterVoiceList {
public:
    using Clip = Engine::Ptr<Engine::AudioClip>;

    void Add(Clip clip) { m_list.push_back(std::move(clip)); }
    Clip Get(int32_t index) const; // null, with a logged error, if out of range
    int32_t Count() const { return static_cast<int32_t>(m_list.size()); }

private:
    std::vector<Clip> m_list;
};

using CharacterVoiceTable = std::map<CharacterVoiceType, CharacterVoiceList>;

// A character's voice lines for each situation, as names of clips in the same bundle:
//
//     BattleStart: [battle_start_1, battle_start_2]
//     Gacha: [gacha]
class CharacterVoiceData final : public Engine::Asset {
public:
    static const Engine::AssetKind Kind;
    CharacterVoiceData(std::string name, CharacterVoiceTable table)
        : Asset(std::move(name)), m_table(std::move(table)) {}

    const CharacterVoiceTable& Table() const { return m_table; }

private:
    CharacterVoiceTable m_table;
};

} // namespace Core::Sound
