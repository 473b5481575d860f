#pragma once

#include "engine/Guard.h"
#include "engine/assets/Asset.h"
#include "engine/assets/Pack.h"

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// An open file of assets. Names match without regard to case; one asset, once read, is shared by all who ask
// for it while the bundle is open.
class Bundle final : public Object, public std::enable_shared_from_this<Bundle> {
public:
    // Empty, with one line in the log, when the file or the bytes are no bundle.
    static Ptr<Bundle> Open(const std::filesystem::path& file);
    static Ptr<Bundle> Open(std::string_view origin, SharedBytes bytes);

    const std::string& Name() const { return m_pack->Name(); }
    std::vector<std::string> AssetNames() const;
    bool Contains(std::string_view name) const;

    // Empty when the bundle holds none of that name and kind, or when it is broken (which is logged once).
    template <class T> Ptr<T> Load(std::string_view name) { return Cast<T>(Load(name, T::Kind)); }
    Ptr<Object> Load(std::string_view name, const AssetKind& kind);

    // Decodes in the background. An asset that was read before comes within this call.
    template <class T>
    void LoadInBackground(std::string_view name, Ref<Object> owner, std::function<void(Ptr<T>)> done) {
        LoadInBackground(name, T::Kind, owner, [done](const Ptr<Object>& asset) { done(Cast<T>(asset)); });
    }
    void LoadInBackground(std::string_view name, const AssetKind& kind, Ref<Object> owner,
                          std::function<void(const Ptr<Object>&)> done);

    // All names of a kind that begin so, in order.
    std::vector<std::string> NamesFrom(std::string_view start, const AssetKind& kind) const;

    // Forgets the assets that nobody else holds.
    void FreeUnused();

    // Gives nothing more. Assets that were taken or are on their way live on, or are released too.
    void Close(bool releaseTaken = false);

private:
    explicit Bundle(std::shared_ptr<const Pack> pack) : m_pack(std::move(pack)) {}

    template <class T> static Ptr<T> Cast(const Ptr<Object>& asset) {
        return std::dynamic_pointer_cast<T>(asset.Shared());
    }
    using Key = std::pair<const Pack::Entry*, const AssetKind*>; // two classes may share the name of a kind
    Ptr<Object> Make(Key key, const std::function<AssetMaker()>& read);

    std::shared_ptr<const Pack> m_pack;
    std::map<Key, Ptr<Object>> m_loaded; // a broken one as empty
    bool m_isClosed = false, m_isReleased = false;
};

} // namespace Engine
