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

// The ways to draw on a page. Each set shows what a draw costs and what the player owns, and tells the page
// which button was pressed, and for how many times.
using GachaButtonRecord = Engine::Ptr<CoreManager::Gacha::GachaButtonModel>;
using GachaButtonRecords = CoreManager::Gacha::GachaDataModel::GachaButtons;
using PlayGachaAction = std::function<void(const GachaButtonRecord& button, int32_t count)>;

// One of a row for crystals.
class GachaButton : public Core::BaseBehaviour {
    COMPONENT(GachaButton)
public:
    using Record = CoreManager::Gacha::GachaButtonModel;

    virtual void Setup(const Record& record, Callback onClick);

    static std::string GetButtonTitle(const Record& record);
    static std::string GetDrawCount(const Record& record);
    static std::string GetAdditionalText(const Record& record); // what makes it special now

protected:
    virtual const Engine::Ptr<Engine::Picture>& GetButtonImage(const Record& record) const;
    void SetCountText(const std::string& count, bool hasTimes); // with the word behind it

    Engine::Ref<Engine::Button> m_button;
    Engine::Ptr<Engine::Picture> m_flatImage, m_normalImage;

private:
    Engine::Ref<Engine::Image> m_Image;
    Engine::Ref<Engine::Label> m_titleText, m_countText, m_costText, m_additionalText;
    Engine::Ref<Engine::SceneObject> m_times; // the word behind the count
    Engine::Ref<Engine::SceneObject> m_additionalTextBackGround;
    Engine::Ref<Engine::SceneObject> m_gift; // beside the text that counts down to it
};

// One that takes paid crystals alone, and may have to wait for tomorrow.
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

// One card or several, for points.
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

// The same for an item, whose picture it shows.
class ItemGachaButtonHandler : public PointGachaButtonHandler {
    COMPONENT(ItemGachaButtonHandler)
public:
    void SetIcon(const Engine::Ptr<Engine::Picture>& icon);

private:
    Engine::Ref<Engine::Image> m_possetionImage, m_singleButtonImage, m_multiButtonImage;
};

// One for each ticket, several at once.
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

// For a video.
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
