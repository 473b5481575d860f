#include "startup/title/TitleView.h"

#include "engine/widgets/Button.h"
#include "startup/LoadSceneConst.h"
#include "startup/LoadSceneHelper.h"

namespace Gui {

COMPONENT_TYPE(TitleView, Core::GameBaseView, FIELD("start", m_startButton));

void TitleView::StartView() {
    m_startButton->Clicked.Add(this, [] {
        LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::HOME, SceneLoadType::LoadAsync,
                                               SceneLoadModel::Single);
    });
}

} // namespace Gui
