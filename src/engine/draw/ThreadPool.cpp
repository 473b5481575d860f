#include "engine/draw/ThreadPool.h"

namespace Engine {

ThreadPool::ThreadPool() {
    const unsigned helpers = std::clamp(std::thread::hardware_concurrency() / 2, 1u, 4u) - 1;
    for (unsigned index = 0; index < helpers; ++index) m_threads.emplace_back([this] { Help(); });
}

ThreadPool::~ThreadPool() {
    m_isEnding = true;
    ++m_taskNumber;
    m_taskNumber.notify_all();
    for (std::thread& thread : m_threads) thread.join();
}

void ThreadPool::RunParts(int parts, const std::function<void(int part)>& work) {
    m_work = &work;
    m_unfinished = parts;
    m_waiting = parts; // from here on threads may begin, even one that is only just leaving the last task
    ++m_taskNumber;
    m_taskNumber.notify_all();
    TakeParts();
    for (int left = m_unfinished; left > 0; left = m_unfinished) m_unfinished.wait(left);
}

void ThreadPool::Help() {
    // The number is read before taking parts, so that a task that begins meanwhile isn't missed.
    for (uint32_t task = 0; !m_isEnding; task = m_taskNumber) {
        TakeParts();
        m_taskNumber.wait(task);
    }
}

void ThreadPool::TakeParts() {
    for (int part = --m_waiting; part >= 0; part = --m_waiting) {
        (*m_work)(part);
        if (--m_unfinished == 0) m_unfinished.notify_all();
    }
}

} // namespace Engine
