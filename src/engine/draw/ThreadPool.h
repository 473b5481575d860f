#pragma once

#include <atomic>
#include <functional>
#include <thread>
#include <vector>

namespace Engine {

// A thread pool that shares one task with the calling thread, which waits until all of it is done.
class ThreadPool {
public:
    ThreadPool();
    ~ThreadPool();
    ThreadPool(const ThreadPool&) = delete;
    ThreadPool& operator=(const ThreadPool&) = delete;

    // Calls work once for each part number from 0 to parts - 1, in any order and on any free thread. It must
    // not throw.
    void RunParts(int parts, const std::function<void(int part)>& work);

private:
    void Help();
    void TakeParts();

    std::vector<std::thread> m_threads;
    const std::function<void(int)>* m_work = nullptr;
    std::atomic<int> m_waiting = 0; // parts that no thread has taken yet; may drop below 0
    std::atomic<int> m_unfinished = 0;
    std::atomic<uint32_t> m_taskNumber = 0; // rises with each task
    std::atomic<bool> m_isEnding = false;
};

} // namespace Engine
