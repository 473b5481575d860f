#include "tools/sounds/SoundFolder.h"

#include "engine/Log.h"
#include "tools/sounds/Score.h"
#include "tools/sounds/ScoreError.h"
#include "tools/sounds/Studio.h"
#include "tools/sounds/VorbisWriter.h"

#include <atomic>
#include <fstream>
#include <mutex>
#include <set>
#include <thread>

namespace Tools {
namespace {

// A change here makes every sound anew. Raise it with every change of how scores sound.
constexpr std::string_view Edition = "1";

struct Job {
    std::filesystem::path Target;
    std::string Mark; // stands in the finished file; equal marks mean equal sounds
    std::function<StereoSound()> Play;
};

std::string MarkOf(std::string_view text) {
    uint64_t hash = 14695981039346656037u;
    for (const std::string_view part : {Edition, text})
        for (const char sign : part) hash = (hash ^ static_cast<unsigned char>(sign)) * 1099511628211u;
    return std::to_string(hash);
}

bool IsMade(const Job& job) {
    std::ifstream file(job.Target, std::ios::binary);
    std::string head(512, '\0');
    file.read(head.data(), static_cast<std::streamsize>(head.size()));
    return head.find("SCORE=" + job.Mark) != std::string::npos;
}

void Make(const Job& job) {
    const std::vector<std::byte> bytes = WriteVorbis(job.Play(), job.Mark);
    const std::filesystem::path unfinished = job.Target.string() + ".part";
    std::ofstream file(unfinished, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    file.close();
    if (!file) throw std::runtime_error("cannot write " + unfinished.string());
    std::filesystem::rename(unfinished, job.Target);
}

void AddScore(const std::filesystem::path& file, const std::filesystem::path& target,
              std::vector<Job>& jobs) {
    auto score = std::make_shared<const Score>(Score::Read(file));
    jobs.push_back(
        {target / file.stem().concat(".ogg"), MarkOf(score->Text), [score] { return Record(*score); }});
}

void RemoveOthers(const std::filesystem::path& target, const std::vector<Job>& jobs) {
    std::set<std::filesystem::path> wanted;
    for (const Job& job : jobs) wanted.insert(job.Target);
    std::vector<std::filesystem::path> others;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(target))
        if (entry.is_regular_file() && !wanted.contains(entry.path())) others.push_back(entry.path());
    for (const std::filesystem::path& other : others) std::filesystem::remove(other);
}

} // namespace

bool MakeSounds(const std::filesystem::path& source, const std::filesystem::path& target) {
    std::filesystem::create_directories(target);
    std::vector<Job> jobs;
    bool isWhole = true;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
        const std::filesystem::path folder =
            target / std::filesystem::relative(entry.path().parent_path(), source);
        try {
            if (entry.path().extension() == ".score") AddScore(entry.path(), folder.lexically_normal(), jobs);
        } catch (const ScoreError& error) {
            Engine::Log::Error(error.what());
            isWhole = false;
        }
    }
    if (isWhole) RemoveOthers(target, jobs);
    std::erase_if(jobs, IsMade);
    for (const Job& job : jobs) std::filesystem::create_directories(job.Target.parent_path());

    std::atomic<size_t> next = 0;
    std::mutex mutex;
    std::vector<std::jthread> players;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        players.emplace_back([&] {
            for (size_t index = next++; index < jobs.size(); index = next++) {
                try {
                    Make(jobs[index]);
                } catch (const std::exception& error) {
                    const std::lock_guard lock(mutex);
                    Engine::Log::Error(error.what());
                    isWhole = false;
                }
            }
        });
    players.clear(); // waits for all
    return isWhole;
}

} // namespace Tools
