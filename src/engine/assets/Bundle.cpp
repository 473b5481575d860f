#include "engine/assets/Bundle.h"

#include "engine/Background.h"
#include "engine/Log.h"
#include "engine/draw/Picture.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/TemplateAssets.h"

#include <set>

namespace Engine {
namespace {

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
    pictures.erase(nullptr);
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
    if (known != m_loaded.end() && !(known->second && known->second->IsGone())) return known->second;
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
    const auto known = entry ? m_loaded.find({entry, &kind}) : m_loaded.end();
    if (!entry || (known != m_loaded.end() && !(known->second && known->second->IsGone()))) {
        done(entry ? known->second : nullptr);
        return;
    }
    std::set<Key> loaded;
    for (const auto& [key, asset] : m_loaded) loaded.insert(key);
    Background::Run([self = Ptr<Bundle>(shared_from_this()), pack = m_pack, entry, &kind, loaded, owner,
                     done = std::move(done)]() -> Background::Delivery {
        std::vector<Key> keys;
        if (&kind == &ObjectTemplate::Kind)
            for (const Pack::Entry* picture : PicturesOf(*pack, *entry))
                if (!loaded.contains({picture, &Picture::Kind})) keys.emplace_back(picture, &Picture::Kind);
        keys.emplace_back(entry, &kind);
        std::vector<std::function<AssetMaker()>> read;
        for (const auto& [wanted, its] : keys) read.push_back(Read(*pack, *wanted, *its));
        return [self, keys, owner, done, read] {
            if (!owner) return;
            // The asset may need others from the file, even if the bundle has been closed meanwhile.
            const Ptr<Bundle> home =
                self->m_isClosed ? std::shared_ptr<Bundle>(new Bundle(self->m_pack)) : self.Shared();
            Ptr<Object> asset;
            for (size_t index = 0; index < keys.size() && !self->m_isReleased; ++index)
                asset = home->Make(keys[index], read[index]);
            Guard(owner.Get(), [&] { done(asset); });
        };
    });
}

void Bundle::FreeUnused() {
    // Freeing one asset may leave another one unused.
    while (
        std::erase_if(m_loaded, [](const auto& loaded) { return loaded.second.Shared().use_count() == 1; })) {
    }
}

void Bundle::Close(bool releaseTaken) {
    m_isClosed = true;
    m_isReleased = releaseTaken;
    for (const auto& [entry, object] : std::exchange(m_loaded, {}))
        if (Asset* asset = releaseTaken ? dynamic_cast<Asset*>(object.Get()) : nullptr) asset->Release();
}

} // namespace Engine
