#pragma once

#include "engine/Ptr.h"
#include "engine/assets/Bundle.h"
#include "engine/net/HttpClient.h"

#include <cstdint>
#include <string>

namespace Engine {

// A bundle on its way from the cache or from a server. Dropping the request breaks it off.
class BundleRequest {
public:
    const std::string& Address() const { return m_address; }
    // A bundle in the cache is there at once; one from a server when it has arrived and proved whole.
    bool IsDone();
    const std::string& Error() const { return m_error; } // empty when all went well
    int Status() const { return m_exchange ? m_exchange->Status() : 0; }
    float Silence() const { return m_exchange ? m_exchange->Silence() : 0; } // seconds since something came

    // Empty after an error.
    Ptr<Bundle> Open();

private:
    friend class BundleCache;
    void Store();

    std::string m_address, m_error;
    uint32_t m_version = 0, m_checksum = 0;
    Ptr<HttpExchange> m_exchange;
    bool m_isDone = false;
};

// The bundles that this device keeps, by address and version. They lie in the data folder or, where there is
// none, in memory; their files are named by digests, never by what a server calls them, and end with a
// checksum.
class BundleCache {
public:
    static bool Holds(const std::string& address, uint32_t version);

    // All versions of the bundle of that name, the last part of its address.
    static void Forget(const std::string& name);
    static void Clear();

    // False once the device had no room for a bundle, until it has again.
    static bool HasRoom();

    // From the cache when it is there, else from the server and into the cache. The checksum is the CRC-32 of
    // the file; 0 asks for none.
    static Ptr<BundleRequest> Fetch(HttpRequest request, uint32_t version, uint32_t checksum = 0);

private:
    friend class BundleRequest;
    static std::string KeyOf(const std::string& address, uint32_t version);
    static Ptr<Bundle> Open(const std::string& address, uint32_t version);
    static bool Keep(const std::string& address, uint32_t version, std::string_view bytes);
};

} // namespace Engine
