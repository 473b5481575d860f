#include "features/gacha/screens/menu/GachaPageView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/gacha/screens/GachaContext.h"
#include "features/gacha/screens/GachaView.h"
#include "features/gacha/screens/menu/GachaButtons.h"
#include "features/gacha/screens/menu/GachaLimitedPeriod.h"
#include "features/item/ItemManager.h"
#include "features/shop/ShopUtils.h"
#include "framework/DateStringUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "texts/GachaMessages.h"
#include "ui/AssetSlot.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaPageView, Core::BaseBehaviour, FIELD("picture", m_image), FIELD("before", m_imageBefore),
               FIELD("loading", m_loadingImage), FIELD("name", m_name), FIELD("words", m_words),
               FIELD("pickups", m_featuredCharacters), FIELD("period", m_periodText),
               FIELD("gems", m_gachaButtons), FIELD("points", m_pointGachaButtons),
               FIELD("tickets", m_ticketGachaButtons), FIELD("items", m_itemGachaButtons),
               FIELD("videos", m_cmGachaButtons), FIELD("limit", m_gachaLimitedPeriod),
               FIELD("characters", m_charaDetailButton), FIELD("lineup", m_lineupButton),
               FIELD("previous", m_prevButton), FIELD("next", m_nextButton));

namespace Texts = MessageConstants;
using Core::ItemType;
using Engine::Format;

namespace {

constexpr float FirstFade = 0.5f, NextFade = 0.25f, ShownFor = 5; // seconds

// Returns the id of the item that a draw costs, if the page shows its icon; otherwise 0.
int32_t UnitItemIdOf(const UIGachaMenuItemModel& entry) {
    if (entry.IsTicketGacha()) return entry.TicketItemId;
    return entry.IsItemGacha() ? entry.GachaData->Buttons.back()->CostItemId : 0;
}

} // namespace

void GachaPageView::OnCreated() {
    // The right arrow goes backwards through the list, just like the timer. Turn wraps around, so size - 1
    // steps forwards are one step back.
    Listen(m_nextButton, Core::SeType::Swipe, [this] { Turn(m_contentImages.size() - 1); });
    Listen(m_prevButton, Core::SeType::Swipe, [this] { Turn(1); });
    Listen(m_charaDetailButton, [this] { GachaContext::View().OpenCharacterDetail(FeaturedCharacterIds()); });
    Listen(m_lineupButton, [this] { OnClickLineup(); });
}

void GachaPageView::OnEnabled() {
    if (!m_gachaMenuItem) return;
    if (!m_isInitComplete) return Init(m_gachaMenuItem); // its pictures were still loading
    SetContents();
    UpdateContentImage(/*fadeTime=*/0); // the fade stopped when the scene was hidden
}

void GachaPageView::Init(const MenuItem& entry) {
    m_isInitComplete = false;
    m_gachaMenuItem = entry;
    m_currentPageIndex = 0;

    // Hides what still belongs to the previous page.
    ShowButtons(false);
    ShowArrows(false);
    m_periodText->SetText("");

    m_gachaLimitedPeriod->Setup(entry->GachaLimitData);
    m_lineupButton->Host().SetActive(entry->GachaData->IsDetailButtonVisible());
    m_fade.Stop();
    m_loading.Stop();
    const bool hasPreviousPicture = static_cast<bool>(m_image->Sprite());
    BlendInto(m_loadingImage, hasPreviousPicture ? FirstFade : 0);
    ShowFeaturedCharacters();
    InitContentsImage();
    m_loading = StartRoutine(ShowWhenLoaded());
}

// Where a picture can't be loaded, the loading image stays. A page without pictures is complete at once.
void GachaPageView::InitContentsImage() {
    const auto& gacha = *m_gachaMenuItem->GachaData;
    m_pendingLoads = 0;
    m_gachaUnitIconImage = {};
    const int32_t unitItemId = UnitItemIdOf(*m_gachaMenuItem);
    if (unitItemId > 0)
        Load(AssetBundleNameConst::BundleName_GachaUnitIcon,
             Format(AssetBundleNameConst::AssetName_GachaUnitIcon, unitItemId),
             [this](const Picture& icon) { m_gachaUnitIconImage = icon; });

    std::vector<std::string> names;
    if (m_gachaMenuItem->IsTicketGacha())
        names.push_back(
            Format(AssetBundleNameConst::AssetName_GachaTicketContents, m_gachaMenuItem->TicketItemId));
    else
        for (const auto& banner : gacha.Banners) names.push_back(banner->Banner);
    m_contentImages.assign(names.size(), {});
    for (size_t place = 0; place < names.size(); ++place)
        Load(names[place], names[place],
             [this, place](const Picture& picture) { m_contentImages[place] = picture; });
}

// Calls `put` with the picture, or with null if it can't be loaded, unless another page is shown by then.
void GachaPageView::Load(const std::string& bundle, const std::string& asset,
                         std::function<void(const Picture&)> put) {
    ++m_pendingLoads;
    GachaContext::AddUnloadList(bundle);
    const auto arrived = [self = Engine::Ref(this), entry = m_gachaMenuItem,
                          put = std::move(put)](const Picture& picture) {
        if (!self || self->m_gachaMenuItem != entry) return;
        put(picture);
        --self->m_pendingLoads;
    };
    Core::IAssetBundles::Current().GetAsset(
        bundle, asset, Engine::Picture::Kind,
        [arrived](const Engine::Ptr<Engine::Object>& loaded) {
            arrived(std::dynamic_pointer_cast<Engine::Picture>(loaded.Shared()));
        },
        [arrived] { arrived(nullptr); });
}

Engine::Routine GachaPageView::ShowWhenLoaded() {
    while (m_pendingLoads > 0) co_await Engine::NextFrame();
    ShowArrows(HasMultipleContents());
    SetContents();
    SetPeriodText();
    UpdateContentImage(FirstFade);
    m_isInitComplete = true;
}

void GachaPageView::ShowArrows(bool isShown) {
    for (const auto& arrow : {m_prevButton, m_nextButton}) arrow->Host().SetActive(isShown);
}

void GachaPageView::SetPeriodText() {
    const auto& gacha = *m_gachaMenuItem->GachaData;
    const auto textOf = [](const std::string& date) {
        return date.empty() ? "" : Core::DateStringUtils::ConvertToDisplayDateTime(date);
    };
    const bool isAlwaysOpen = gacha.FromDate.empty() && gacha.ToDate.empty();
    m_periodText->SetText(
        isAlwaysOpen ? "" : Format(Texts::Gacha_Period, textOf(gacha.FromDate), textOf(gacha.ToDate)));
}

// The pictures

void GachaPageView::Turn(size_t by) {
    m_currentPageIndex = (m_currentPageIndex + by) % m_contentImages.size();
    UpdateContentImage(NextFade);
}

void GachaPageView::UpdateContentImage(float fadeTime) {
    const Picture picture = m_contentImages.empty() ? nullptr : m_contentImages[m_currentPageIndex];
    BlendInto(picture ? picture : m_loadingImage, fadeTime);
    ShowFeaturedCharacters();
    m_fade.Stop();
    m_fade = StartRoutine(FadeAndTurn(fadeTime));
}

// Fades in a picture over the current one, or over the one behind it if that is still more visible.
void GachaPageView::BlendInto(const Picture& picture, float fadeTime) {
    if (m_image->Alpha() > 0.5f) IntoImage(m_imageBefore)(m_image->Sprite());
    IntoImage(m_image)(picture);
    m_blend.Kill();
    m_image->SetAlpha(fadeTime > 0 ? 0 : 1);
    if (fadeTime > 0) m_blend = m_image->FadeTo(1, fadeTime).SetEase(Engine::Ease::Linear);
}

Engine::Routine GachaPageView::FadeAndTurn(float fadeTime) {
    if (!HasMultipleContents()) co_return;
    co_await Engine::Seconds(fadeTime + ShownFor);
    Turn(m_contentImages.size() - 1);
}

std::vector<int32_t> GachaPageView::FeaturedCharacterIds() const {
    const auto& banners = m_gachaMenuItem->GachaData->Banners;
    return m_currentPageIndex < banners.size() ? banners[m_currentPageIndex]->Characters()
                                               : std::vector<int32_t>();
}

std::string GachaPageView::Words() const {
    // Pages without a ticket have the id 0, which no item has.
    const auto ticket =
        Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(m_gachaMenuItem->TicketItemId);
    if (ticket) return ticket->ItemText;
    const auto& banners = m_gachaMenuItem->GachaData->Banners;
    return m_currentPageIndex < banners.size() ? banners[m_currentPageIndex]->BannerText : "";
}

void GachaPageView::ShowFeaturedCharacters() {
    m_name->SetText(m_gachaMenuItem->Name);
    m_words->SetText(Words());
    const std::vector<int32_t> ids = FeaturedCharacterIds();
    m_charaDetailButton->Host().SetActive(!ids.empty());
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    for (size_t place = 0; place < m_featuredCharacters.size(); ++place) {
        const int32_t assetName = place < ids.size() ? characters->GetCharacterAssetName(ids[place]) : 0;
        m_featuredCharacters[place]->Host().Parent()->SetActive(assetName > 0);
        if (assetName > 0) m_featuredCharacters[place]->Show(assetName, GachaContext::AddUnloadList);
    }
}

// The buttons

void GachaPageView::ShowButtons(bool isShown) {
    m_gachaButtons->Host().SetActive(isShown && m_gachaMenuItem->IsNormalGacha());
    m_pointGachaButtons->Host().SetActive(isShown && m_gachaMenuItem->IsPointGacha());
    m_ticketGachaButtons->Host().SetActive(isShown && m_gachaMenuItem->IsTicketGacha());
    m_itemGachaButtons->Host().SetActive(isShown && m_gachaMenuItem->IsItemGacha());
    m_cmGachaButtons->Host().SetActive(isShown && m_gachaMenuItem->IsCmGacha());
}

void GachaPageView::SetContents() {
    const auto gacha = m_gachaMenuItem->GachaData;
    const auto play = [gacha](const GachaButton& button, int32_t count) {
        GachaContext::View().Draw(gacha, button, count);
    };
    ShowButtons(true);
    const GachaButton single = ButtonFor(/*isSingle=*/true), multi = ButtonFor(/*isSingle=*/false);
    // How many the player has of what the button costs. For currencies, the kind suffices.
    const auto owned = [](ItemType kind, const GachaButton& button) {
        return CoreManager::Shop::ShopUtils::GetPossession(static_cast<int32_t>(kind),
                                                           button ? button->CostItemId : 0);
    };
    if (m_gachaMenuItem->IsTicketGacha()) {
        const GachaButton ticket = TicketButton();
        m_ticketGachaButtons->Init(ticket, owned(ItemType::GachaTicket, ticket), m_gachaUnitIconImage, play);
    } else if (m_gachaMenuItem->IsPointGacha()) {
        m_pointGachaButtons->Init(single, multi, owned(ItemType::GachaPoint, single), play);
    } else if (m_gachaMenuItem->IsItemGacha()) {
        m_itemGachaButtons->SetIcon(m_gachaUnitIconImage);
        m_itemGachaButtons->Init(single, multi, owned(ItemType::ExchangeGachaItem, single ? single : multi),
                                 play);
    } else if (m_gachaMenuItem->IsCmGacha()) {
        m_cmGachaButtons->Setup(single, multi, play);
    } else {
        m_gachaButtons->Init(gacha->Buttons, owned(ItemType::Gem, nullptr), owned(ItemType::PaidGem, nullptr),
                             play);
    }
}

GachaPageView::GachaButton GachaPageView::ButtonFor(bool isSingle) const {
    for (const GachaButton& button : m_gachaMenuItem->GachaData->Buttons)
        if ((button->DrawCount == 1) == isSingle) return button;
    return nullptr;
}

GachaPageView::GachaButton GachaPageView::TicketButton() const {
    for (const GachaButton& button : m_gachaMenuItem->GachaData->Buttons)
        if (button->CostItemId == m_gachaMenuItem->TicketItemId) return button;
    return nullptr;
}

void GachaPageView::OnClickLineup() {
    const GachaButton ticket = m_gachaMenuItem->IsTicketGacha() ? TicketButton() : nullptr;
    GachaContext::View().OpenLineup(m_gachaMenuItem->GachaData->GachaId, ticket ? ticket->ButtonId : 0);
}

} // namespace Gui::Gacha
