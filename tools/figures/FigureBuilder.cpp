#include "tools/figures/FigureBuilder.h"

#include "tools/figures/Character.h"

#include <atomic>
#include <exception>
#include <fstream>
#include <mutex>
#include <thread>

namespace Tools {
namespace {

constexpr unsigned c_threads = 3;

// Runs the work for each number below the count; the first failure is raised again when all have stopped.
void RunSideBySide(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::exception_ptr failure;
    std::mutex failureLock;
    const auto run = [&] {
        try {
            for (size_t i = next++; i < count; i = next++) work(i);
        } catch (...) {
            next = count;
            const std::lock_guard lock(failureLock);
            if (!failure) failure = std::current_exception();
        }
    };
    {
        std::vector<std::jthread> threads;
        for (unsigned i = 0; i < c_threads; ++i) threads.emplace_back(run);
    }
    if (failure) std::rethrow_exception(failure);
}

} // namespace

FigureBuilder::FigureBuilder(const std::filesystem::path& sourceFolder)
    : m_plans(ReadCharacterPlans(sourceFolder)) {}

std::vector<int32_t> FigureBuilder::Characters() const {
    std::vector<int32_t> numbers;
    for (const CharacterPlan& plan : m_plans) numbers.push_back(plan.Number);
    return numbers;
}

const CharacterPlan& FigureBuilder::PlanOf(int32_t number) const {
    for (const CharacterPlan& plan : m_plans)
        if (plan.Number == number) return plan;
    throw std::runtime_error("there is no character " + std::to_string(number));
}

void FigureBuilder::Build(int32_t number, const std::filesystem::path& outFolder) const {
    const Character character(PlanOf(number));
    const std::string name = "u" + std::to_string(number);
    const std::vector<std::byte> figure = character.Figure()->Write();
    std::ofstream file(outFolder / (name + ".figure"), std::ios::binary);
    file.write(reinterpret_cast<const char*>(figure.data()), static_cast<std::streamsize>(figure.size()));
    if (!file.flush()) throw std::runtime_error((outFolder / name).string() + ".figure cannot be written");
    character.Art().WriteAtlas(outFolder / (name + ".png"));
    character.WritePortraits(outFolder);
}

std::vector<int32_t> FigureBuilder::BuildAll(const std::filesystem::path& outFolder) const {
    const std::filesystem::path record = outFolder / "figures.made";
    std::map<int32_t, std::string> before;
    std::ifstream lines(record);
    int32_t number{};
    for (std::string fingerprint; lines >> number >> fingerprint;) before[number] = fingerprint;
    lines.close();
    std::filesystem::remove(record); // until the folder is whole again

    std::vector<int32_t> built;
    std::mutex builtLock;
    std::vector<std::string> fingerprints(m_plans.size());
    RunSideBySide(m_plans.size(), [&](size_t i) {
        const CharacterPlan& plan = m_plans[i];
        fingerprints[i] = plan.Fingerprint();
        const auto known = before.find(plan.Number);
        if (known != before.end() && known->second == fingerprints[i]) return;
        Build(plan.Number, outFolder);
        const std::lock_guard lock(builtLock);
        built.push_back(plan.Number);
    });

    std::ofstream file(record);
    for (size_t i = 0; i < m_plans.size(); ++i) file << m_plans[i].Number << ' ' << fingerprints[i] << '\n';
    std::sort(built.begin(), built.end());
    return built;
}

} // namespace Tools
