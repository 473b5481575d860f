#include "bench/engine/net/NoiseBundle.h"
#include "engine/ProgramWide.h"
#include "engine/assets/BundleCache.h"
#include "engine/stage/Stage.h"
#include "engine/storage/DataFolder.h"
#include "server/http/HttpServer.h"

#include <benchmark/benchmark.h>
#include <curl/curl.h>

#include <fstream>

// Compares the game's HTTP client with bare libcurl for the same transfers.

namespace HttpBench {

using namespace Engine;
using namespace std::chrono_literals;

constexpr int Bundles = 300;
constexpr size_t Parallel = 7;
constexpr int Posts = 1000;

std::string Address(const Server::HttpServer& server) {
    return "http://127.0.0.1:" + std::to_string(server.Port()) + "/";
}

const std::filesystem::path Folder = std::filesystem::temp_directory_path() / "velmora-bench";

void BundlesByTheGame(benchmark::State& state) {
    const Server::HttpServer server(
        0, [](const Server::HttpRequest&) { return Server::HttpReply{.Body = NoiseBundle()}; });
    for (auto _ : state) {
        state.PauseTiming();
        DataFolder::Set(Folder);
        BundleCache::Clear();
        state.ResumeTiming();
        std::vector<Ptr<BundleRequest>> running;
        for (int started = 0; started < Bundles || !running.empty();) {
            while (started < Bundles && running.size() < Parallel)
                running.push_back(
                    BundleCache::Fetch({.Url = Address(server) + std::to_string(started++)}, 1));
            HttpClient::RunTransfers(100ms);
            Stage::Current().Step(0.02f);
            std::erase_if(running, [](const Ptr<BundleRequest>& request) { return request->IsDone(); });
        }
    }
    EndProgram();
    std::filesystem::remove_all(Folder);
}
BENCHMARK(BundlesByTheGame)->Unit(benchmark::kMillisecond)->UseRealTime();

void BundlesByBareCurl(benchmark::State& state) {
    const Server::HttpServer server(
        0, [](const Server::HttpRequest&) { return Server::HttpReply{.Body = NoiseBundle()}; });
    CURLM* multi = curl_multi_init();
    for (auto _ : state) {
        std::filesystem::create_directories(Folder);
        int started = 0, running = 0;
        const auto start = [&] {
            CURL* transfer = curl_easy_init();
            std::FILE* file = std::fopen((Folder / std::to_string(started)).c_str(), "wb");
            curl_easy_setopt(transfer, CURLOPT_URL, (Address(server) + std::to_string(started++)).c_str());
            curl_easy_setopt(transfer, CURLOPT_WRITEDATA, file);
            curl_easy_setopt(transfer, CURLOPT_PRIVATE, file);
            curl_multi_add_handle(multi, transfer);
            ++running;
        };
        while (started < Bundles || running > 0) {
            while (started < Bundles && running < static_cast<int>(Parallel)) start();
            int active = 0, left = 0;
            curl_multi_perform(multi, &active);
            while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
                CURL* transfer = message->easy_handle;
                std::FILE* file = nullptr;
                curl_easy_getinfo(transfer, CURLINFO_PRIVATE, &file);
                curl_multi_remove_handle(multi, transfer);
                curl_easy_cleanup(transfer);
                std::fclose(file);
                --running;
            }
            if (active == running && running > 0) curl_multi_poll(multi, nullptr, 0, 100, nullptr);
        }
        state.PauseTiming();
        std::filesystem::remove_all(Folder);
        state.ResumeTiming();
    }
    curl_multi_cleanup(multi);
}
BENCHMARK(BundlesByBareCurl)->Unit(benchmark::kMillisecond)->UseRealTime();

void PostsByTheGame(benchmark::State& state) {
    const Server::HttpServer server(
        0, [](const Server::HttpRequest&) { return Server::HttpReply{.Body = "{}"}; });
    const Ptr<HttpForm> form = MakePtr<HttpForm>();
    form->Add("userName", "é +*");
    for (auto _ : state)
        for (int post = 0; post < Posts; ++post) {
            const Ptr<HttpExchange> exchange = HttpClient::Send({.Url = Address(server), .Form = form});
            while (!exchange->IsDone()) {
                HttpClient::RunTransfers(100ms);
                Stage::Current().Step(0.02f);
            }
        }
    EndProgram();
}
BENCHMARK(PostsByTheGame)->Unit(benchmark::kMillisecond)->UseRealTime();

void PostsByBareCurl(benchmark::State& state) {
    const Server::HttpServer server(
        0, [](const Server::HttpRequest&) { return Server::HttpReply{.Body = "{}"}; });
    CURL* transfer = curl_easy_init();
    std::string body;
    const std::string address = Address(server);
    curl_easy_setopt(transfer, CURLOPT_URL, address.c_str());
    curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, "userName=%C3%A9%20%2B%2A");
    curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &body);
    curl_easy_setopt(
        transfer, CURLOPT_WRITEFUNCTION, +[](const char* bytes, size_t, size_t count, void* target) {
            static_cast<std::string*>(target)->assign(bytes, count);
            return count;
        });
    for (auto _ : state)
        for (int post = 0; post < Posts; ++post) curl_easy_perform(transfer);
    curl_easy_cleanup(transfer);
}
BENCHMARK(PostsByBareCurl)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace HttpBench
