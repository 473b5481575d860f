#pragma once

#include "features/gacha/records/GachaDataModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {
class CountPicker;
}

namespace Gui::Gacha {

// The draw buttons of a page, with a set for each way to pay. A set reports which button was pressed and how
// many draws were chosen.
using GachaButtonRecord = Engine::Ptr<CoreManager::Gacha::GachaButtonModel>;
using GachaButtonRecords = CoreManager::Gacha::GachaDataModel::GachaButtons;
using PlayGachaAction = std::function<void(const GachaButtonRecord& button, int32_t count)>;

// One of the buttons that draw for crystals.
class GachaButton : public Core::BaseBehaviour {
    COMPONENT(GachaButton)
public:
    using Record = CoreManager::Gacha::GachaButtonModel;

    virtual void Setup(const Record& record, Callback onClick);

    static std::string GetButtonTitle(const Record& record);
    static std::string GetDrawCount(const Record& record);
    static std::string GetAdditionalText(const Record& record); // draws left until a bonus, or the discount

protected:
    virtual const Engine::Ptr<Engine::Picture>& GetButtonImage(const Record& record) const;
    void SetCountText(const std::string& count, bool hasUnit);

    Engine::Ref<Engine::Button> m_button;
    Engine::Ptr<Engine::Picture> m_flatImage, m_normalImage;

private:
    Engine::Ref<Engine::Image> m_Image;
    Engine::Ref<Engine::Label> m_titleText, m_countText, m_costText, m_additionalText;
    Engine::Ref<Engine::SceneObject> m_countUnit; // 回スカウト
    Engine::Ref<Engine::SceneObject> m_additionalTextBackGround;
    Engine::Ref<Engine::SceneObject> m_gift; // shown beside the draws left until a bonus
};

// A button that takes only paid crystals. A daily one may be disabled until tomorrow.
class PaidGachaButton : public GachaButton {
    COMPONENT(PaidGachaButton)
public:
    void Setup(const Record& record, Callback onClick) override;

protected:
    const Engine::Ptr<Engine::Picture>& GetButtonImage(const Record& record) const override;

private:
    Engine::Ptr<Engine::Picture> m_dailyImage;
    Engine::Ref<Engine::SceneObject> m_buttonOnTransform, m_buttonOffTransform;
};

class GachaButtonHandler : public Core::BaseBehaviour {
    COMPONENT(GachaButtonHandler)
public:
    void Init(const GachaButtonRecords& buttons, int32_t ownedGems, int32_t ownedPaidGems,
              const PlayGachaAction& playGachaAction);

private:
    Engine::Ref<Engine::SceneObject> m_buttonsContainer;
    Engine::Ref<GachaButton> m_template;
    Engine::Ref<PaidGachaButton> m_paidTemplate;
    Engine::Ref<Engine::Label> m_possetionTotalText, m_possetionPaidText;
};

// Draws one card or several, for points.
class PointGachaButtonHandler : public Core::BaseBehaviour {
    COMPONENT(PointGachaButtonHandler)
public:
    void Init(const GachaButtonRecord& single, const GachaButtonRecord& multi, int32_t owned,
              const PlayGachaAction& playGachaAction);

private:
    void SetButton(const GachaButtonRecord& record, const Engine::Ref<Engine::Button>& button,
                   Engine::Label& countText, Engine::Label& costText, const PlayGachaAction& playGachaAction);

    Engine::Ref<Engine::Button> m_singleButton, m_multiButton;
    Engine::Ref<Engine::Label> m_singleCountText, m_singleCostText, m_multiCountText, m_multiCostText,
        m_possetionTotalText;
};

// The same for an item, with its picture.
class ItemGachaButtonHandler : public PointGachaButtonHandler {
    COMPONENT(ItemGachaButtonHandler)
public:
    void SetIcon(const Engine::Ptr<Engine::Picture>& icon);

private:
    Engine::Ref<Engine::Image> m_possetionImage, m_singleButtonImage, m_multiButtonImage;
};

// Draws once per ticket, up to ten times at once.
class TicketGachaButtonHandler : public Core::BaseBehaviour {
    COMPONENT(TicketGachaButtonHandler)
public:
    void Init(const GachaButtonRecord& ticket, int32_t owned, const Engine::Ptr<Engine::Picture>& icon,
              const PlayGachaAction& playGachaAction);

private:
    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<CountPicker> m_playCount;
    Engine::Ref<Engine::Label> m_possetionTotalText;
    Engine::Ref<Engine::Image> m_itemIcon;
};

// Draws in return for watching a video.
class CmGachaButtonHandler : public Core::BaseBehaviour {
    COMPONENT(CmGachaButtonHandler)
public:
    void Setup(const GachaButtonRecord& single, const GachaButtonRecord& multi,
               const PlayGachaAction& playGachaAction);

private:
    void SetupButton(const Engine::Ref<Engine::Button>& button, const GachaButtonRecord& record,
                     const PlayGachaAction& playGachaAction);

    Engine::Ref<Engine::Button> _singleButton, _multiButton;
};

} // namespace Gui::Gacha
