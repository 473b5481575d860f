#include "framework/OpenPeriod.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/text/Format.h"
#include "framework/ServerTimer.h"

#include <set>
#include <string>

namespace Core {

bool IsOpenNow(std::string_view from, std::string_view to) {
    try {
        return ServerTimer::Instance()->IsValidityDateTime(from, to);
    } catch (const Engine::FormatError& error) {
        static Engine::ProgramWide<std::set<std::string>> s_logged;
        if (s_logged.Get().insert(error.what()).second)
            Engine::Log::Warning(std::string("a row with an invalid period counts as closed: ") +
                                 error.what());
        return false;
    }
}

} // namespace Core
