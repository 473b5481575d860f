#include "features/deck/DeckManager.h"

#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"

#include <algorithm>
#include <sstream>

namespace CoreManager::Deck {
namespace {

using Core::DeckType;
using Core::EasySaveKeyConst;
using Core::EasySaveUtils;
using Engine::Ptr;

struct DeckService : Core::Network::BaseDataService {
    DeckService() : BaseDataService(Core::Network::ApiCategory::Deck) {}
    void Update(DeckType deckType, int32_t deckId, const std::vector<std::string>& characterCds,
                Core::Network::RequestModel::ObjectCallback callback) const {
        ConnectServer("update",
                      {{"deckType", static_cast<int32_t>(deckType)},
                       {"deckId", deckId},
                       {"characterCds", characterCds}},
                      std::move(callback));
    }
};
const DeckService Service;

struct SaveData {
    int32_t m_deck_id{};
    static const Engine::RecordType Type;
};
RECORD(SaveData, FIELD("m_deck_id", m_deck_id));

Ptr<Character::UserCharacterModel> FindCharacter(const std::string& code) {
    return Core::Library<Character::CharacterManager>()->GetUserCharacter(code);
}

} // namespace

void DeckManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void DeckManager::FinishUserDataLoading() {
    LoadDeckId();
    GameBaseManager::FinishUserDataLoading();
}

void DeckManager::Update(DeckType deckType, int32_t deckId, const std::vector<std::string>& characterCds,
                         Callback callback) {
    TrySending([&] { Service.Update(deckType, deckId, characterCds, ApplyThen(std::move(callback))); });
}

DeckCharacterList DeckManager::MembersOf(DeckType deckType, int32_t deckId) const {
    DeckCharacterList members;
    for (const auto& row : Player().UserDecks)
        if (row->DeckType == deckType && row->DeckId == deckId)
            members.push_back(
                Engine::MakePtr<DeckCharacterModel>(row->Position, FindCharacter(row->CharacterCd)));
    std::ranges::stable_sort(members, {}, [](const auto& member) { return member->Position; });
    return members;
}

int32_t DeckManager::CountQuestDecks() const {
    constexpr int32_t Limit = 999; // even if a reply says more
    return std::min(Player().UserInfo->DeckMaxCount, Limit);
}

std::vector<Ptr<DeckModel>> DeckManager::GetQuestDeckList() const {
    std::vector<Ptr<DeckModel>> decks;
    for (int32_t id = 1; id <= CountQuestDecks(); ++id)
        decks.push_back(Engine::MakePtr<DeckModel>(id, MembersOf(DeckType::QUEST, id)));
    return decks;
}

Ptr<DeckModel> DeckManager::GetMainDeck() const {
    const std::vector<Ptr<DeckModel>> decks = GetQuestDeckList();
    const auto found = std::ranges::find(decks, MainDeckId, [](const auto& deck) { return deck->DeckId; });
    return found == decks.end() ? nullptr : *found;
}

DeckCharacterList DeckManager::GetPlayerBattleDeckList(int32_t areaId) const {
    return MembersOf(DeckType::PLAYER_BATTLE, areaId);
}

Ptr<DeckModel> DeckManager::GetDeckBy(int32_t areaId) const {
    return Engine::MakePtr<DeckModel>(areaId, MembersOf(DeckType::BOSS_EVENT, areaId));
}

DeckCharacterList DeckManager::GetEventBossDecks(int32_t areaId) const {
    DeckCharacterList members = MembersOf(DeckType::BOSS_EVENT, areaId);
    if (!members.empty()) return members;
    // The server has none yet: take the members last chosen on this device, for this event or another.
    std::istringstream saved(
        EasySaveUtils::LoadData(EasySaveKeyConst::EventBossLastStartMember).value_or(""));
    int32_t position = 0;
    for (std::string code; std::getline(saved, code, ',');) {
        ++position;
        // The server doesn't know this deck yet, so its members may have left on an expedition.
        const auto character = FindCharacter(code);
        if (character && !Player().IsExpedingMember(code))
            members.push_back(Engine::MakePtr<DeckCharacterModel>(position, character));
    }
    return members;
}

// Saves the codes separated by commas; a free place is an empty entry.
void DeckManager::SaveEventBossDecks(const DeckCharacterList& deckCharacters) {
    std::string codes;
    int32_t place = 1;
    for (const auto& member : deckCharacters) {
        for (; place < member->Position; ++place) codes += ',';
        if (member->Character) codes += member->CharacterCd();
    }
    EasySaveUtils::SaveData(codes, EasySaveKeyConst::EventBossLastStartMember);
}

bool DeckManager::IsDeckMember(const std::string& characterCd) const {
    // Some decks tie their members only up to a date.
    return std::ranges::any_of(Player().UserDecks, [&](const auto& row) {
        return row->CharacterCd == characterCd &&
               (row->AvailableDate.empty() ||
                Core::ServerTimer::Instance()->IsValidityDateTime(/*from=*/"", row->AvailableDate));
    });
}

void DeckManager::SaveDeckId(int32_t deckId) {
    if (deckId == MainDeckId) return;
    MainDeckId = deckId;
    EasySaveUtils::SaveData(SaveData{deckId}, EasySaveKeyConst::ES_DeckId);
}

void DeckManager::LoadDeckId() {
    MainDeckId = EasySaveUtils::LoadData<SaveData>(EasySaveKeyConst::ES_DeckId).m_deck_id;
    if (MainDeckId < 1 || MainDeckId > CountQuestDecks()) MainDeckId = 1;
}

} // namespace CoreManager::Deck
