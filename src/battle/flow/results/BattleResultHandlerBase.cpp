#include "battle/flow/results/BattleResultHandlerBase.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterBase.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/text/Format.h"
#include "features/character/records/UserCharacterModel.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

#include <charconv>

namespace Gui::Battle {

using Core::BattleResultStatus;

void BattleResultHandlerBase::SendResult(BattleResultStatus status, Callback onSuccess,
                                         Callback retryAction) {
    PlayManageSingleton::Instance().BattleResultStatus = status;
    onSuccessAction = std::move(onSuccess);
    retrySendResult = std::move(retryAction);
    Send(status);
}

void BattleResultHandlerBase::TransferResultScene(BattleResultStatus) {
    Load(LoadSceneConst::BATTLE_RESULT);
}

// The window closes only by its buttons, as a touch outside it would discard the result.
void BattleResultHandlerBase::HandleError(int32_t) {
    const auto giveUp = [view = Engine::Ref(playView)] {
        if (view) view->ToTitle();
    };
    AlertPopupManager::Ask(MessageConstants::ErrMsg_ConnectError, {.Yes = MessageConstants::Button_Retry,
                                                                   .Then = retrySendResult,
                                                                   .Otherwise = giveUp,
                                                                   .ByButtonOnly = true});
}

BattleResultHandlerBase::Codes BattleResultHandlerBase::AliveArmyCodes() const {
    Codes codes;
    for (const CharacterRef& unit : playView.CharaList->GetMainAliveArmies()) codes.push_back(CodeOf(*unit));
    return codes;
}

BattleResultHandlerBase::Codes BattleResultHandlerBase::EnemyHpGauges() const {
    Codes gauges;
    int32_t waveNumber = 0;
    for (const BattleCharacterConst::Units& wave : playView.CharaList->GetAllWaveEnemies()) {
        if (wave.empty()) continue; // not reached
        ++waveNumber;
        for (const auto& enemy : wave)
            gauges.push_back(Engine::Format("{0}:{1}:{2}", waveNumber, enemy->posIndex + 1,
                                            DecimalText(HpRateOf(*enemy))));
    }
    return gauges;
}

// Returns the shortest text that reads back as the same number, never with an exponent.
std::string BattleResultHandlerBase::DecimalText(float rate) {
    std::array<char, 64> text{};
    const auto end = std::to_chars(text.data(), text.data() + text.size(), rate, std::chars_format::fixed);
    return {text.data(), end.ptr};
}

std::string BattleResultHandlerBase::CodeOf(const CharacterBase& unit) {
    return unit.CharaParam->BattleParameters.CharaMainModel->ObjectCd;
}

float BattleResultHandlerBase::HpRateOf(const CharacterBase& unit) {
    const BattleCharacterParam& param = *unit.CharaParam;
    return param.MaxHealth() > 0 ? static_cast<float>(param.Health()) / static_cast<float>(param.MaxHealth())
                                 : 0;
}

BattleResultStatus BattleResultHandlerBase::ToWinOrLose(BattleResultStatus status) {
    return status == BattleResultStatus::WIN ? status : BattleResultStatus::LOSE;
}

void BattleResultHandlerBase::Load(const char* scene) const {
    // The result is shown in front of the same background.
    if (scene == std::string_view(LoadSceneConst::BATTLE_RESULT))
        playView.BattleDataModelInfo->Ground = playView.SpriteBackGroud->Sprite();
    LoadSceneHelper::Instance()->LoadSceneWithLoading(scene, SceneLoadType::LoadAsync,
                                                      SceneLoadModel::Single);
}

void BattleResultHandlerBase::LeaveWithMessageFor(int32_t status, ExitMessages messages) {
    const auto leave = [view = Engine::Ref(playView)] {
        if (view) view->ToHome();
    };
    for (const auto& [listed, message] : messages)
        if (status == listed)
            return AlertPopupManager::Show(message,
                                           {.Button = MessageConstants::Button_Confirm, .Then = leave});
    BattleResultHandlerBase::HandleError(status);
}

} // namespace Gui::Battle
