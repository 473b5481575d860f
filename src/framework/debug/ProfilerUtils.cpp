#include "framework/debug/ProfilerUtils.h"

#include "engine/Log.h"
#include "engine/stage/Stage.h"
#include "engine/storage/DataFolder.h"
#include "engine/time/Clock.h"

#include <fstream>

namespace Core {
namespace {

class Profiler {
public:
    Profiler() {
        Engine::Stage::Current().Join(Engine::Stage::Moment::Drawing, [this] {
            if (m_file.is_open())
                m_file << Engine::Clock::FrameCount() << '\t' << Engine::Clock::RealStep() * 1000 << '\n';
        });
    }
    void Begin() {
        if (m_file.is_open()) return;
        const std::filesystem::path& folder = Engine::DataFolder::Path();
        if (!folder.empty()) m_file.open(folder / "Velmora_Profiler.log");
        if (!m_file.is_open()) return Engine::Log::Error("can't open a file for the profile");
        m_file << "frame\tmilliseconds\n";
    }
    void End() { m_file.close(); }

private:
    std::ofstream m_file;
};

Profiler& TheProfiler() {
    static Engine::ProgramWide<Profiler> s_profiler;
    return s_profiler.Get();
}

} // namespace

void ProfilerUtils::BeginProfile() {
    TheProfiler().Begin();
}
void ProfilerUtils::EndProfile() {
    TheProfiler().End();
}

} // namespace Core
