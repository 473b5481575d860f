#pragma once

#include "framework/ApplicationUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/GameBaseContext.h"

#include <optional>
#include <string>

namespace Core {

// The root that stays while scenes come and go.
template <class T> class RootBaseContext : public SceneContext<T, ApplicationUtils> {
public:
    // Empty until the player has been given one.
    std::optional<std::string> GetUserDisplayId() const {
        return EasySaveUtils::LoadData(EasySaveKeyConst::ES_UserDiaplayId);
    }
};

} // namespace Core
