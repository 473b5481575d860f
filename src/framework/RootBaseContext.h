#pragma once

#include "framework/ApplicationUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/GameBaseContext.h"

#include <optional>
#include <string>

namespace Core {

// The base of the application's root, which stays loaded while scenes change.
template <class T> class RootBaseContext : public SceneContext<T, ApplicationUtils> {
public:
    // Empty until the player has an id.
    std::optional<std::string> GetUserDisplayId() const {
        return EasySaveUtils::LoadData(EasySaveKeyConst::ES_UserDiaplayId);
    }
};

} // namespace Core
