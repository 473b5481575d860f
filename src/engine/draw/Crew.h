#pragma once

#include <atomic>
#include <functional>
#include <thread>
#include <vector>

namespace Engine {

// Threads that share one piece of work with the caller, who waits until all of it is done.
class Crew {
public:
    Crew();
    ~Crew();
    Crew(const Crew&) = delete;
    Crew& operator=(const Crew&) = delete;

    // The work is called once for each part, from 0 on, by whoever is free. It must not throw.
    void Share(int parts, const std::function<void(int part)>& work);

private:
    void Help();
    void TakeParts();

    std::vector<std::thread> m_threads;
    const std::function<void(int)>* m_work = nullptr;
    std::atomic<int> m_waiting = 0; // parts that nobody has taken yet; below 0: none
    std::atomic<int> m_unfinished = 0;
    std::atomic<uint32_t> m_call = 0; // rises with each piece of work
    std::atomic<bool> m_isEnding = false;
};

} // namespace Engine
