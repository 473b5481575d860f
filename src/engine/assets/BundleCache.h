#pragma once

#include "engine/Ptr.h"
#include "engine/assets/Bundle.h"
#include "engine/net/HttpClient.h"

#include <cstdint>
#include <string>

namespace Engine {

// A request for a bundle from the cache or a server. Destroying it cancels the download.
class BundleRequest {
public:
    const std::string& Address() const { return m_address; }
    // True at once if the bundle is cached, otherwise once it has been downloaded and checked, or has failed.
    bool IsDone();
    const std::string& Error() const { return m_error; } // empty when all went well
    int Status() const { return m_exchange ? m_exchange->Status() : 0; }
    float Silence() const { return m_exchange ? m_exchange->Silence() : 0; } // seconds since the last data

    // Null after an error.
    Ptr<Bundle> Open();

private:
    friend class BundleCache;
    void Store();

    std::string m_address, m_error;
    uint32_t m_version = 0, m_checksum = 0;
    Ptr<HttpExchange> m_exchange;
    bool m_isDone = false;
};

// The bundles stored on this device, by address and version. They are files in the data folder or, without
// one, in memory. The files are named by digests, never by names from a server, and end with a checksum.
class BundleCache {
public:
    static bool Holds(const std::string& address, uint32_t version);

    // Deletes all versions of the bundle of that name, which is the last part of its address.
    static void Forget(const std::string& name);
    static void Clear();

    // False after a bundle couldn't be stored, until one can be stored again.
    static bool HasRoom();

    // Gets the bundle from the cache if it is there, otherwise downloads and caches it. The checksum is the
    // CRC-32 of the file; 0 skips the check.
    static Ptr<BundleRequest> Fetch(HttpRequest request, uint32_t version, uint32_t checksum = 0);

private:
    friend class BundleRequest;
    static std::string KeyOf(const std::string& address, uint32_t version);
    static Ptr<Bundle> Open(const std::string& address, uint32_t version);
    static bool Keep(const std::string& address, uint32_t version, std::string_view bytes);
};

} // namespace Engine
