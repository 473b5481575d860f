#include "features/gacha/screens/menu/GachaButtons.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "texts/GachaMessages.h"
#include "ui/AssetSlot.h"
#include "ui/buttons/CountPicker.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaButton, Core::BaseBehaviour, FIELD("button", m_button), FIELD("picture", m_Image),
               FIELD("title", m_titleText), FIELD("count", m_countText), FIELD("times", m_countUnit),
               FIELD("cost", m_costText), FIELD("plate", m_additionalTextBackGround),
               FIELD("plateText", m_additionalText), FIELD("gift", m_gift), FIELD("step", m_flatImage),
               FIELD("normal", m_normalImage));
COMPONENT_TYPE(PaidGachaButton, GachaButton, FIELD("daily", m_dailyImage), FIELD("on", m_buttonOnTransform),
               FIELD("off", m_buttonOffTransform));
COMPONENT_TYPE(GachaButtonHandler, Core::BaseBehaviour, FIELD("buttons", m_buttonsContainer),
               FIELD("template", m_template), FIELD("paidTemplate", m_paidTemplate),
               FIELD("owned", m_possetionTotalText), FIELD("ownedPaid", m_possetionPaidText));
COMPONENT_TYPE(PointGachaButtonHandler, Core::BaseBehaviour, FIELD("single", m_singleButton),
               FIELD("singleCount", m_singleCountText), FIELD("singleCost", m_singleCostText),
               FIELD("multi", m_multiButton), FIELD("multiCount", m_multiCountText),
               FIELD("multiCost", m_multiCostText), FIELD("owned", m_possetionTotalText));
COMPONENT_TYPE(ItemGachaButtonHandler, PointGachaButtonHandler, FIELD("ownedIcon", m_possetionImage),
               FIELD("singleIcon", m_singleButtonImage), FIELD("multiIcon", m_multiButtonImage));
COMPONENT_TYPE(TicketGachaButtonHandler, Core::BaseBehaviour, FIELD("button", m_button),
               FIELD("count", m_playCount), FIELD("owned", m_possetionTotalText), FIELD("icon", m_itemIcon));
COMPONENT_TYPE(CmGachaButtonHandler, Core::BaseBehaviour, FIELD("single", _singleButton),
               FIELD("multi", _multiButton));

namespace Texts = MessageConstants;
using CoreManager::Gacha::GachaButtonType;
using Engine::Format;

// Crystals

void GachaButton::Setup(const Record& record, Callback onClick) {
    m_titleText->SetText(GetButtonTitle(record));
    SetCountText(GetDrawCount(record), !record.IsStepUpGachaDisplay());
    m_costText->SetText(std::to_string(record.Cost()));
    m_Image->SetSprite(GetButtonImage(record));
    const std::string additional = GetAdditionalText(record);
    m_additionalText->SetText(additional);
    m_additionalTextBackGround->SetActive(!additional.empty());
    m_gift->SetActive(record.IsButtonPresentCountCondition());
    if (record.IsEnable()) Listen(m_button, std::move(onClick));
}

void GachaButton::SetCountText(const std::string& count, bool hasUnit) {
    m_countText->SetText(count);
    m_countUnit->SetActive(hasUnit);
}

std::string GachaButton::GetButtonTitle(const Record& record) {
    return record.IsStepUpGachaDisplay() ? Format("Step<size=48>{0}</size>", record.Step) : "";
}

std::string GachaButton::GetDrawCount(const Record& record) {
    return record.IsStepUpGachaDisplay() ? "" : std::to_string(record.DrawCount);
}

std::string GachaButton::GetAdditionalText(const Record& record) {
    if (record.IsButtonPresentCountCondition()) {
        const int32_t cycle = record.ButtonPresentCountCondition; // every so many draws bring a present
        return Format(Texts::Gacha_PresentRestCount, cycle - record.PlayCount % cycle);
    }
    return record.IsDiscountCost() ? record.DiscountText : "";
}

const Engine::Ptr<Engine::Picture>& GachaButton::GetButtonImage(const Record& record) const {
    return record.IsStepUpGachaDisplay() ? m_flatImage : m_normalImage;
}

void PaidGachaButton::Setup(const Record& record, Callback onClick) {
    GachaButton::Setup(record, std::move(onClick));
    m_button->SetInteractable(record.IsEnable());
    const bool isDaily = record.ButtonType == static_cast<int32_t>(GachaButtonType::Daily);
    m_buttonOnTransform->SetActive(isDaily && record.IsEnable());
    m_buttonOffTransform->SetActive(isDaily && !record.IsEnable());

    // Only normal buttons say how many cards they draw.
    if (record.ButtonType != static_cast<int32_t>(GachaButtonType::Normal))
        SetCountText(/*count=*/"", /*hasUnit=*/!isDaily && !record.IsStepUpGachaDisplay());
}

const Engine::Ptr<Engine::Picture>& PaidGachaButton::GetButtonImage(const Record& record) const {
    return record.ButtonType == static_cast<int32_t>(GachaButtonType::Daily)
               ? m_dailyImage
               : GachaButton::GetButtonImage(record);
}

void GachaButtonHandler::Init(const GachaButtonRecords& buttons, int32_t ownedGems, int32_t ownedPaidGems,
                              const PlayGachaAction& playGachaAction) {
    m_buttonsContainer->DestroyChildren();
    for (const GachaButtonRecord& record : buttons) {
        const bool isPaid = record->CostItemKind == static_cast<int32_t>(Core::ItemType::PaidGem);
        Engine::SceneObject& copy =
            (isPaid ? m_paidTemplate->Host() : m_template->Host()).Copy(m_buttonsContainer);
        copy.SetName(std::to_string(record->ButtonId));
        copy.SetActive(true);
        copy.GetComponent<GachaButton>()->Setup(
            *record, [playGachaAction, record] { playGachaAction(record, /*count=*/1); });
    }
    m_possetionTotalText->SetText(std::to_string(ownedGems));
    const char* const closingBracket = "）"; // the text has only the opening one
    m_possetionPaidText->SetText(Format(Texts::Gacha_PaidNum, ownedPaidGems) + closingBracket);
}

// Points and items

void PointGachaButtonHandler::Init(const GachaButtonRecord& single, const GachaButtonRecord& multi,
                                   int32_t owned, const PlayGachaAction& playGachaAction) {
    SetButton(single, m_singleButton, *m_singleCountText, *m_singleCostText, playGachaAction);
    SetButton(multi, m_multiButton, *m_multiCountText, *m_multiCostText, playGachaAction);
    m_possetionTotalText->SetText(std::to_string(owned));
}

void PointGachaButtonHandler::SetButton(const GachaButtonRecord& record,
                                        const Engine::Ref<Engine::Button>& button, Engine::Label& countText,
                                        Engine::Label& costText, const PlayGachaAction& playGachaAction) {
    button->Host().SetActive(static_cast<bool>(record));
    if (!record) return;
    countText.SetText(std::to_string(record->DrawCount));
    costText.SetText(std::to_string(record->Cost()));
    Listen(button, [playGachaAction, record] { playGachaAction(record, /*count=*/1); });
}

void ItemGachaButtonHandler::SetIcon(const Engine::Ptr<Engine::Picture>& icon) {
    for (const auto& place : {m_possetionImage, m_singleButtonImage, m_multiButtonImage})
        IntoImage(place)(icon);
}

// Tickets

void TicketGachaButtonHandler::Init(const GachaButtonRecord& ticket, int32_t owned,
                                    const Engine::Ptr<Engine::Picture>& icon,
                                    const PlayGachaAction& playGachaAction) {
    constexpr int32_t MaxCount = 10;
    m_possetionTotalText->SetText(std::to_string(owned));
    IntoImage(m_itemIcon)(icon);
    m_playCount->SetRange(1, std::clamp(owned, 1, MaxCount));
    Listen(m_button, [this, playGachaAction, ticket] { playGachaAction(ticket, m_playCount->Count()); });
}

// Videos

void CmGachaButtonHandler::Setup(const GachaButtonRecord& single, const GachaButtonRecord& multi,
                                 const PlayGachaAction& playGachaAction) {
    SetupButton(_singleButton, single, playGachaAction);
    SetupButton(_multiButton, multi, playGachaAction);
}

void CmGachaButtonHandler::SetupButton(const Engine::Ref<Engine::Button>& button,
                                       const GachaButtonRecord& record,
                                       const PlayGachaAction& playGachaAction) {
    button->Host().SetActive(static_cast<bool>(record));
    if (!record) return;
    button->SetInteractable(record->IsEnable());
    Listen(button, [playGachaAction, record] { playGachaAction(record, /*count=*/1); });
}

} // namespace Gui::Gacha
