#include "features/home/screens/HomeView.h"

#include "engine/widgets/Button.h"
#include "startup/LoadSceneConst.h"
#include "startup/LoadSceneHelper.h"

namespace Gui {

COMPONENT_TYPE(HomeView, Core::GameBaseView, FIELD("back", m_backButton));

void HomeView::StartView() {
    m_backButton->Clicked.Add(this, [] {
        LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::RETURN_TITLE, SceneLoadType::LoadAsync,
                                               SceneLoadModel::Single);
    });
}

} // namespace Gui
