#include "features/tips/widgets/TutorialTips.h"

#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "framework/ArrayExtensions.h"
#include "framework/IAssetBundles.h"
#include "framework/sound/SeType.h"
#include "scenes/LoadingViewManager.h"
#include "ui/AssetSlot.h"
#include "ui/SwipeGesture.h"
#include "ui/buttons/ImageToggleViewHandler.h"

namespace Gui::Tutorial {

COMPONENT_TYPE(TutorialTips, Core::BaseBehaviour, FIELD("window", m_window), FIELD("page", m_pageBannerPanel),
               FIELD("picture", m_pageBannerTemplete), FIELD("left", m_leftArrowButton),
               FIELD("right", m_rightArrowButton), FIELD("close", m_closeButton),
               FIELD("dot", m_pageViewPointTemplete), FIELD("swipe", m_swipe));

using Core::SeType;

std::vector<std::string> TutorialTips::GetSpriteArray(std::string_view spriteNames) {
    if (spriteNames.empty()) return {};
    return Core::ArrayExtensions::Split(spriteNames, ",");
}

void TutorialTips::OnCreated() {
    const auto press = [](const Engine::Ref<Engine::Button>& arrow) {
        if (arrow->Host().IsActive()) arrow->Press(); // hidden when there is a single page
    };
    m_swipe->OnSwipeLeft.Add(this, [this, press] { press(m_rightArrowButton); });
    m_swipe->OnSwipeRight.Add(this, [this, press] { press(m_leftArrowButton); });
}

void TutorialTips::Open(const std::vector<std::string>& tipsImageNames, bool isNeedAllCheck,
                        Callback callback) {
    ResetBanners();
    UnloadPictures();
    m_names = tipsImageNames;
    m_isNeedAllCheck = isNeedAllCheck;
    m_callback = std::move(callback);
    m_isReadArray.assign(m_names.size(), false);
    m_index = 0;
    SetBanners();
    SetPoints();

    const size_t pages = m_names.size();
    Listen(m_leftArrowButton, SeType::Swipe, [this, pages] { Turn(m_index + pages - 1); }); // one page back
    Listen(m_rightArrowButton, SeType::Swipe, [this] { Turn(m_index + 1); });
    Listen(m_closeButton, SeType::Cancel, [this] { Close(); });
    for (const auto& arrow : {m_leftArrowButton, m_rightArrowButton}) arrow->Host().SetActive(pages > 1);

    m_pageBannerPanel->SetAlpha(0);
    Display();
    // Skip the fade-out: there is no previous page. Its end assigns to m_fade, hence the copy.
    Engine::Tween(m_fade).Complete();
    Host().SetActive(true);
    OpenPopupWindow(*m_window, [] { LoadingViewManager::Instance()->CloseLoadingWindow(); });
}

void TutorialTips::SetBanners() {
    auto& bundles = Core::IAssetBundles::Current();
    Engine::SceneObject& model = m_pageBannerTemplete->Host();
    for (const std::string& name : m_names) {
        const Engine::Ref<Engine::Image> page = model.Copy(model.Parent()).GetComponent<Engine::Image>();
        m_pageBanners.push_back(page);
        const auto arrived = [page, name](const Engine::Ptr<Engine::Object>& picture) {
            const bool isClosed = !page;
            if (isClosed) return Core::IAssetBundles::Current().UnloadAsset(name);
            IntoImage(page)(std::dynamic_pointer_cast<Engine::Picture>(picture.Shared()));
        };
        bundles.GetAsset(name, name, Engine::Picture::Kind, arrived, {});
    }
}

void TutorialTips::ResetBanners() {
    for (const auto& page : std::exchange(m_pageBanners, {})) page->Host().Destroy();
}

void TutorialTips::UnloadPictures() {
    IntoImage(m_pageBannerTemplete)(nullptr);
    m_pageBannerTemplete->Host().SetActive(false);
    for (const std::string& name : std::exchange(m_names, {}))
        Core::IAssetBundles::Current().UnloadAsset(name);
}

void TutorialTips::ResetPoints() {
    for (const auto& point : std::exchange(m_pageViewPoints, {})) point->Host().Destroy();
}

void TutorialTips::SetPoints() {
    ResetPoints();
    Engine::SceneObject& dot = m_pageViewPointTemplete->Host();
    dot.SetActive(false);
    for (size_t page = 0; page < m_names.size(); ++page) {
        Engine::SceneObject& copy = dot.Copy(dot.Parent());
        copy.SetActive(true);
        m_pageViewPoints.push_back(copy.GetComponent<ImageToggleViewHandler>());
    }
}

void TutorialTips::Turn(size_t index) {
    m_index = index % m_names.size();
    Display();
}

void TutorialTips::Display() {
    const auto fade = [this](float alpha) {
        m_fade.Kill();
        m_fade = m_pageBannerPanel->FadeTo(alpha, FADE_DURATION).SetEase(Engine::Ease::Linear);
    };
    fade(0);
    m_fade.OnComplete(this, [this, fade] {
        for (size_t page = 0; page < m_pageBanners.size(); ++page) {
            m_pageBanners[page]->Host().SetActive(page == m_index);
            m_pageViewPoints[page]->ActiveToggle(page == m_index);
        }
        fade(1);
    });
    m_isReadArray[m_index] = true;
    const bool areAllRead = std::ranges::find(m_isReadArray, false) == m_isReadArray.end();
    m_closeButton->SetInteractable(!m_isNeedAllCheck || areAllRead);
}

void TutorialTips::Close() {
    m_fade.Kill();
    // Keep showing the current page while the window closes.
    IntoImage(m_pageBannerTemplete)(m_pageBanners.at(m_index)->Sprite());
    m_pageBannerTemplete->Host().SetActive(true);
    ResetBanners();
    ResetPoints();
    for (const auto& button : {m_leftArrowButton, m_rightArrowButton, m_closeButton})
        button->Clicked.RemoveAll();
    ClosePopupWindow(*m_window, [this] {
        UnloadPictures();
        Host().SetActive(false);
        if (const Callback closed = std::exchange(m_callback, {})) closed();
    });
}

void TutorialTips::CloseForce() {
    m_callback = {};
    m_fade.Kill();
    ResetBanners();
    UnloadPictures();
    Host().SetActive(false); // no animation, which could still be running at the next Open
}

} // namespace Gui::Tutorial
