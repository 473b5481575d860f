#include "engine/assets/Bundle.h"

#include "engine/Background.h"
#include "engine/Log.h"
#include "engine/draw/Picture.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/TemplateAssets.h"

#include <set>

namespace Engine {
namespace {

// False for an asset that has been released and must be read again. Null stands for a broken one.
bool IsCurrent(const Ptr<Object>& loaded) {
    return !loaded || !loaded->IsGone();
}

// Runs on any thread. Errors are thrown later, where the asset is made.
std::function<AssetMaker()> Read(const Pack& pack, const Pack::Entry& entry, const AssetKind& kind) {
    try {
        return [maker = kind.Read(entry.Name, pack.Read(entry))] { return maker; };
    } catch (...) {
        return [failure = std::current_exception()]() -> AssetMaker { std::rethrow_exception(failure); };
    }
}

// Returns the pictures that a template uses. Runs on any thread.
std::set<const Pack::Entry*> PicturesOf(const Pack& pack, const Pack::Entry& entry) {
    std::set<const Pack::Entry*> pictures;
    try {
        simdjson::dom::parser parser;
        const SharedBytes text = pack.Read(entry);
        TemplateAssets::ForEach(parser.parse(text.Text()), [&](std::string_view name, const AssetKind& kind) {
            if (&kind == &Picture::Kind) pictures.insert(pack.Find(name, kind.Name));
        });
    } catch (const std::exception&) { // reported where the template is made
    }
    pictures.erase(nullptr); // those that this pack doesn't have
    return pictures;
}

} // namespace

Ptr<Bundle> Bundle::Open(const std::filesystem::path& file) {
    try {
        return std::shared_ptr<Bundle>(new Bundle(Pack::Open(file)));
    } catch (const std::exception& failure) {
        Log::Error("bundle " + file.string() + " can't be opened: " + failure.what());
        return {};
    }
}

Ptr<Bundle> Bundle::Open(std::string_view origin, SharedBytes bytes) {
    try {
        return std::shared_ptr<Bundle>(new Bundle(Pack::Open(std::move(bytes))));
    } catch (const std::exception& failure) {
        Log::Error("bundle " + std::string(origin) + " can't be opened: " + failure.what());
        return {};
    }
}

std::vector<std::string> Bundle::AssetNames() const {
    std::vector<std::string> names;
    for (const Pack::Entry& entry : m_pack->Entries()) names.push_back(entry.Name);
    return names;
}

bool Bundle::Contains(std::string_view name) const {
    // The pack only finds a name together with a kind, so this tries the kind of every entry.
    return std::ranges::any_of(m_pack->Entries(), [&](const Pack::Entry& entry) {
        return m_pack->Find(name, entry.Kind) == &entry;
    });
}

std::vector<std::string> Bundle::NamesStartingWith(std::string_view start, const AssetKind& kind) const {
    std::vector<std::string> names;
    for (const Pack::Entry& entry : m_pack->Entries())
        if (entry.Kind == kind.Name && entry.Name.starts_with(start)) names.push_back(entry.Name);
    std::ranges::sort(names);
    return names;
}

Ptr<Object> Bundle::Load(std::string_view name, const AssetKind& kind) {
    const Pack::Entry* entry = m_isClosed ? nullptr : m_pack->Find(name, kind.Name);
    if (!entry) return {};
    return Make({entry, &kind}, [&] { return kind.Read(entry->Name, m_pack->Read(*entry)); });
}

Ptr<Object> Bundle::Make(Key key, const std::function<AssetMaker()>& read) {
    const auto known = m_loaded.find(key);
    if (known != m_loaded.end() && IsCurrent(known->second)) return known->second;
    m_loaded[key] = {}; // an asset that needs itself finds null
    Ptr<Object> asset;
    try {
        asset = read()(*this);
    } catch (const std::exception& failure) {
        Log::Error(key.first->Kind + " " + key.first->Name + " of bundle " + Name() +
                   " is broken: " + failure.what());
    }
    m_loaded[key] = asset;
    return asset;
}

void Bundle::LoadInBackground(std::string_view name, const AssetKind& kind, Ref<Object> owner,
                              std::function<void(const Ptr<Object>&)> done) {
    const Pack::Entry* entry = m_isClosed ? nullptr : m_pack->Find(name, kind.Name);
    if (!entry) return done(nullptr);
    const auto known = m_loaded.find({entry, &kind});
    if (known != m_loaded.end() && IsCurrent(known->second)) {
        const Ptr<Object> asset = known->second; // a copy, as the call may close the bundle
        return done(asset);
    }

    std::set<Key> loaded; // for the work, as only the main thread may use m_loaded
    for (const auto& [key, asset] : m_loaded) loaded.insert(key);
    // The work may keep a reference to the kind, which is a constant.
    Background::Run([self = Ptr<Bundle>(shared_from_this()), pack = m_pack, entry, &kind, loaded, owner,
                     done = std::move(done)]() -> Background::Delivery {
        // A template's pictures come first, or the main thread would read them when it makes the template.
        std::vector<Key> keys;
        if (&kind == &ObjectTemplate::Kind)
            for (const Pack::Entry* picture : PicturesOf(*pack, *entry))
                if (!loaded.contains({picture, &Picture::Kind})) keys.emplace_back(picture, &Picture::Kind);
        keys.emplace_back(entry, &kind);
        std::vector<std::function<AssetMaker()>> makers;
        for (const auto& [keyEntry, keyKind] : keys) makers.push_back(Read(*pack, *keyEntry, *keyKind));

        return [self, keys, owner, done, makers] { // on the main thread
            if (!owner) return;
            // The asset may need others from the file, even if the bundle has been closed meanwhile.
            const Ptr<Bundle> home =
                self->m_isClosed ? std::shared_ptr<Bundle>(new Bundle(self->m_pack)) : self.Shared();
            Ptr<Object> asset; // after the loop, the requested one: its key is the last
            for (size_t index = 0; index < keys.size() && !self->m_isReleased; ++index)
                asset = home->Make(keys[index], makers[index]);
            Guard(owner.Get(), [&] { done(asset); });
        };
    });
}

void Bundle::FreeUnused() {
    const auto isUnused = [](const auto& loaded) { return loaded.second.Shared().use_count() == 1; };
    // Freeing one asset may leave another one unused.
    while (std::erase_if(m_loaded, isUnused) > 0) {
    }
}

void Bundle::Close(bool releaseTaken) {
    m_isClosed = true;
    m_isReleased = releaseTaken;
    const std::map<Key, Ptr<Object>> loaded = std::exchange(m_loaded, {});
    if (!releaseTaken) return; // what others have taken stays valid
    for (const auto& [key, object] : loaded)
        if (auto* asset = dynamic_cast<Asset*>(object.Get())) asset->Release();
}

} // namespace Engine
