#include "engine/Background.h"

#include "engine/Guard.h"
#include "engine/ProgramWide.h"
#include "engine/stage/Stage.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Engine {
namespace {

class Workers {
public:
    Workers() {
        Stage::Current().Join(Stage::Moment::Results, [this] { Deliver(); });
        // One to four threads; a processor is left to the main thread if possible.
        const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned index = 0; index < count; ++index) m_threads.emplace_back([this] { Work(); });
    }
    ~Workers() {
        {
            const std::lock_guard lock(m_mutex);
            m_isEnding = true;
        }
        m_changed.notify_all();
        for (std::thread& thread : m_threads) thread.join();
    }

    void Add(std::function<Background::Delivery()> work) {
        // Only the main thread uses m_jobs, so that needs no lock.
        m_jobs.push_back(std::make_unique<Job>(std::move(work)));
        {
            const std::lock_guard lock(m_mutex);
            m_waiting.push_back(m_jobs.back().get());
        }
        m_changed.notify_all();
    }

    // Delivers the finished jobs in the order in which they were added.
    void Deliver() {
        std::vector<std::unique_ptr<Job>> done;
        {
            const std::lock_guard lock(m_mutex);
            if (m_doneCount == 0) return;
            m_doneCount = 0;
            for (std::unique_ptr<Job>& job : m_jobs)
                if (job->IsDone) done.push_back(std::move(job));
        }
        std::erase(m_jobs, nullptr); // those that have been moved out
        for (const std::unique_ptr<Job>& job : done)
            Guard(/*from=*/nullptr, [&] {
                if (job->Failure) std::rethrow_exception(job->Failure); // Guard logs it
                if (job->Result) job->Result();
            });
    }

    void Finish() {
        while (!m_jobs.empty()) { // a delivered result may start further work
            {
                std::unique_lock lock(m_mutex);
                m_changed.wait(lock, [this] { return m_doneCount == m_jobs.size(); });
            }
            Deliver();
        }
    }

private:
    struct Job {
        explicit Job(std::function<Background::Delivery()> work) : Work(std::move(work)) {}
        std::function<Background::Delivery()> Work;
        Background::Delivery Result;
        std::exception_ptr Failure;
        bool IsDone = false;
    };

    void Work() {
        std::unique_lock lock(m_mutex);
        for (;;) {
            m_changed.wait(lock, [this] { return m_isEnding || !m_waiting.empty(); });
            if (m_isEnding) return;
            Job& job = *m_waiting.front(); // m_jobs keeps it until it is done
            m_waiting.pop_front();
            lock.unlock();
            try {
                job.Result = job.Work();
            } catch (...) {
                job.Failure = std::current_exception();
            }
            lock.lock();
            job.IsDone = true;
            ++m_doneCount;
            m_changed.notify_all();
        }
    }

    std::vector<std::unique_ptr<Job>> m_jobs; // used by the main thread only
    std::vector<std::thread> m_threads;
    std::mutex m_mutex; // guards the members below, and IsDone of each job
    std::condition_variable m_changed;
    std::deque<Job*> m_waiting;
    size_t m_doneCount = 0;
    bool m_isEnding = false;
};

ProgramWide<Workers> s_workers;

} // namespace

void Background::Run(std::function<Delivery()> work) {
    s_workers.Get().Add(std::move(work));
}

void Background::Finish() {
    if (s_workers.Exists()) s_workers.Get().Finish();
}

} // namespace Engine
