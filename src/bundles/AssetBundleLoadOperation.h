#pragma once

// The game does not use this file yet.

#include "engine/assets/BundleCache.h"

namespace Gui {

// A load operation that is updated once a frame until it is done.
class AssetBundleLoadOperation {
public:
    virtual bool MoveNext() { return !IsDone(); }
    virtual Engine::Ptr<Engine::Object> Current() const { return nullptr; }
    virtual void Reset() {}
    virtual bool Update() = 0;
    virtual bool IsDone() const = 0;

    virtual ~AssetBundleLoadOperation() = default;
};

class AssetBundleLoadAssetOperation : public AssetBundleLoadOperation {
public:
    // Null if the asset is of another type.
    template <class T> Engine::Ptr<T> GetAsset() const {
        return std::dynamic_pointer_cast<T>(Asset().Shared());
    }

protected:
    virtual Engine::Ptr<Engine::Object> Asset() const = 0;
};

// Has its asset from the beginning.
class AssetBundleLoadAssetOperationSimulation : public AssetBundleLoadAssetOperation {
public:
    explicit AssetBundleLoadAssetOperationSimulation(Engine::Ptr<Engine::Object> simulatedObject)
        : m_SimulatedObject(std::move(simulatedObject)) {}

    bool Update() override { return false; }
    bool IsDone() const override { return true; }

protected:
    Engine::Ptr<Engine::Object> Asset() const override { return m_SimulatedObject; }

private:
    Engine::Ptr<Engine::Object> m_SimulatedObject;
};

class AssetBundleLoadLevelSimulationOperation : public AssetBundleLoadOperation {
public:
    bool Update() override { return false; }
    bool IsDone() const override { return true; }
};

// The data of scene and asset loads. Currently unused: AssetbundleHelper loads without these records.
struct AssetBundleLoadLevelOperation {
    std::string m_AssetBundleName;
    std::string m_LevelName;
    bool m_IsAdditive = false;
    std::string m_DownloadingError;
    Engine::Ptr<Engine::BundleRequest> m_Request;
};

struct AssetBundleLoadAssetOperationFull {
    std::string m_AssetBundleName;
    std::string m_AssetName;
    std::string m_DownloadingError;
    const Engine::AssetKind* m_Type = nullptr;
    Engine::Ptr<Engine::BundleRequest> m_Request;
};

struct AssetBundleLoadManifestOperation : AssetBundleLoadAssetOperationFull {};

} // namespace Gui
