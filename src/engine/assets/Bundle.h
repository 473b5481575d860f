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

// An open file of assets. Names ignore case. An asset is read once and then shared by all callers while the
// bundle is open.
class Bundle final : public Object, public std::enable_shared_from_this<Bundle> {
public:
    // Return null, and log an error, if the file or the bytes aren't a valid bundle.
    static Ptr<Bundle> Open(const std::filesystem::path& file);
    static Ptr<Bundle> Open(std::string_view origin, SharedBytes bytes);

    const std::string& Name() const { return m_pack->Name(); }
    std::vector<std::string> AssetNames() const;
    bool Contains(std::string_view name) const;

    // Returns null if there is no asset of that name and kind, or if it is broken (which is logged once).
    template <class T> Ptr<T> Load(std::string_view name) { return Cast<T>(Load(name, T::Kind)); }
    Ptr<Object> Load(std::string_view name, const AssetKind& kind);

    // Decodes in the background. If the asset is already loaded or doesn't exist, done is called before this
    // returns. Otherwise it is only called if the owner still exists by then.
    template <class T>
    void LoadInBackground(std::string_view name, Ref<Object> owner, std::function<void(Ptr<T>)> done) {
        LoadInBackground(name, T::Kind, owner, [done](const Ptr<Object>& asset) { done(Cast<T>(asset)); });
    }
    void LoadInBackground(std::string_view name, const AssetKind& kind, Ref<Object> owner,
                          std::function<void(const Ptr<Object>&)> done);

    // Returns all names of that kind that begin with start, sorted.
    std::vector<std::string> NamesStartingWith(std::string_view start, const AssetKind& kind) const;

    // Frees the assets that nobody else holds.
    void FreeUnused();

    // Nothing can be loaded any more. Assets already loaded or still loading stay valid, unless releaseTaken.
    void Close(bool releaseTaken = false);

private:
    explicit Bundle(std::shared_ptr<const Pack> pack) : m_pack(std::move(pack)) {}

    template <class T> static Ptr<T> Cast(const Ptr<Object>& asset) {
        return std::dynamic_pointer_cast<T>(asset.Shared());
    }
    using Key = std::pair<const Pack::Entry*, const AssetKind*>; // one entry may be read as several kinds
    Ptr<Object> Make(Key key, const std::function<AssetMaker()>& read);

    std::shared_ptr<const Pack> m_pack;
    std::map<Key, Ptr<Object>> m_loaded; // null for a broken asset
    bool m_isClosed = false, m_isReleased = false;
};

} // namespace Engine
