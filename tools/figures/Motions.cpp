#include "tools/figures/Motions.h"

#include "tools/pack/YamlText.h"

#include <sstream>

namespace Tools {
namespace {

using Engine::Ease;
using Engine::FigureData;
using Channel = FigureData::Channel;

class MotionReader {
public:
    MotionReader(float unitsPerStep, FigureData& figure) : m_unitsPerStep(unitsPerStep), m_figure(figure) {}

    FigureData::Animation Read(const std::string& name, const YAML::Node& lines) {
        FigureData::Animation animation;
        if (lines["like"]) {
            const FigureData::Animation* model = m_figure.FindAnimation(lines["like"].as<std::string>());
            if (!model)
                throw std::runtime_error("there is no earlier animation \"" +
                                         lines["like"].as<std::string>() + "\"");
            animation = *model;
        }
        animation.Name = name;
        m_isCycle = lines["cycle"].IsDefined();
        if (m_isCycle || lines["length"])
            Stretch(animation, lines[m_isCycle ? "cycle" : "length"].as<float>());

        for (const auto& line : lines) {
            const auto what = line.first.as<std::string>();
            if (what == "like" || what == "cycle" || what == "length" || what == "end") continue;
            const auto keys = line.second.as<std::string>();
            if (what == "events")
                animation.Events = ReadEvents(keys);
            else
                ReadTrack(what, keys, animation);
        }
        // Cuts the animation off. Its later keys are still needed by animations that are "like" this one.
        if (lines["end"]) animation.Length = lines["end"].as<float>();
        return animation;
    }

private:
    // Stretches what was copied from another animation to the new length.
    static void Stretch(FigureData::Animation& animation, float length) {
        const float lengthBefore = animation.Length;
        const auto stretchTimes = [&](auto& entries) {
            for (auto& entry : entries) entry.Time = std::min(entry.Time / lengthBefore * length, length);
        };
        stretchTimes(animation.Events);
        for (FigureData::Track& track : animation.Tracks) stretchTimes(track.Keys);
        animation.Length = length;
    }

    // "0 0, 0.5 -40 out" gives the words of each key: a time, a value and perhaps an easing.
    static std::vector<std::vector<std::string>> Split(const std::string& keys) {
        std::vector<std::vector<std::string>> result;
        std::istringstream parts(keys);
        for (std::string part; std::getline(parts, part, ',');) {
            std::istringstream words(part);
            result.emplace_back(std::istream_iterator<std::string>(words),
                                std::istream_iterator<std::string>());
            if (result.back().size() < 2)
                throw std::runtime_error("\"" + keys + "\" has a key without a value");
        }
        return result;
    }

    static std::vector<FigureData::KeyEvent> ReadEvents(const std::string& keys) {
        std::vector<FigureData::KeyEvent> events;
        for (const std::vector<std::string>& key : Split(keys)) events.push_back({std::stof(key[0]), key[1]});
        return events;
    }

    static Ease ReadEasing(const std::string& word) {
        static const std::map<std::string, Ease> arrivals = {
            {"line", Ease::Linear},      {"in", Ease::InQuad},   {"out", Ease::OutQuad},
            {"snap", Ease::OutQuint},    {"wind", Ease::InBack}, {"back", Ease::OutBack},
            {"bounce", Ease::OutBounce},
        };
        const auto found = arrivals.find(word);
        if (found == arrivals.end()) throw std::runtime_error("unknown easing \"" + word + "\"");
        return found->second;
    }

    // Returns the part's index, or -1.
    template <class Part> static int32_t Find(const std::vector<Part>& parts, const std::string& name) {
        for (size_t i = 0; i < parts.size(); ++i)
            if (parts[i].Name == name) return static_cast<int32_t>(i);
        return -1;
    }

    void ReadTrack(const std::string& what, const std::string& keys, FigureData::Animation& animation) {
        static const std::map<std::string, std::vector<Channel>> channels = {
            {"turn", {Channel::Turn}},
            {"x", {Channel::X}},
            {"y", {Channel::Y}},
            {"scale", {Channel::ScaleX, Channel::ScaleY}},
            {"scale_x", {Channel::ScaleX}},
            {"scale_y", {Channel::ScaleY}},
            {"alpha", {Channel::Alpha}},
            {"show", {Channel::Shown}},
        };
        const size_t point = what.find('.');
        const auto found = channels.find(what.substr(point + 1));
        if (point == std::string::npos || found == channels.end())
            throw std::runtime_error("\"" + what + "\" isn't a track like \"head.turn\"");

        const std::string part = what.substr(0, point);
        for (const Channel channel : found->second) {
            const bool isOfSlot = channel == Channel::Alpha || channel == Channel::Shown;
            const int32_t target = isOfSlot ? Find(m_figure.Slots, part) : Find(m_figure.Bones, part);
            if (target < 0)
                throw std::runtime_error(std::string("there is no ") + (isOfSlot ? "slot" : "bone") + " \"" +
                                         part + "\"");
            std::erase_if(animation.Tracks, [&](const FigureData::Track& track) {
                return track.Changes == channel && track.Target == target;
            });
            animation.Tracks.push_back({channel, target, ReadKeys(channel, target, keys, animation.Length)});
        }
    }

    std::vector<FigureData::Key> ReadKeys(Channel channel, int32_t target, const std::string& text,
                                          float length) {
        std::vector<FigureData::Key> keys;
        for (const std::vector<std::string>& key : Split(text)) {
            keys.push_back({std::stof(key[0]), ReadValue(channel, target, key[1])});
            if (key.size() > 2) keys.back().Easing = ReadEasing(key[2]);
        }
        const bool returnsToBegin = m_isCycle && channel != Channel::Shown;
        if (returnsToBegin && keys.back().Time < length) keys.push_back({length, keys.front().Value});
        return keys;
    }

    float ReadValue(Channel channel, int32_t target, const std::string& word) const {
        if (channel == Channel::Shown) // a figure that lacks the picture keeps the slot empty
            return static_cast<float>(Find(m_figure.Slots[static_cast<size_t>(target)].Pictures, word));
        const float value = std::stof(word);
        return channel == Channel::X || channel == Channel::Y ? value * m_unitsPerStep : value;
    }

    float m_unitsPerStep;
    FigureData& m_figure;
    bool m_isCycle = false;
};

} // namespace

void AddMotions(const std::string& path, float unitsPerStep, FigureData& figure) {
    MotionReader reader(unitsPerStep, figure);
    for (const auto& entry : ReadYaml(path)) {
        const auto name = entry.first.as<std::string>();
        try {
            FigureData::Animation animation = reader.Read(name, entry.second);
            std::erase_if(figure.Animations,
                          [&](const FigureData::Animation& old) { return old.Name == name; });
            figure.Animations.push_back(std::move(animation));
        } catch (const std::exception& fault) {
            throw std::runtime_error(path + ", " + name + ": " + fault.what());
        }
    }
}

void RemoveKeysAfterEnd(FigureData& figure) {
    for (FigureData::Animation& animation : figure.Animations)
        for (FigureData::Track& track : animation.Tracks) {
            const float end = animation.Length;
            if (track.Keys.back().Time <= end) continue;
            // Pictures are switched; everything else is on its way to the next key.
            const float last = track.Changes == Channel::Shown
                                   ? Engine::KeyframeCurve::LastValueAt(track.Keys, end)
                                   : Engine::KeyframeCurve::ValueAt(track.Keys, end);
            std::erase_if(track.Keys, [end](const FigureData::Key& key) { return key.Time >= end; });
            track.Keys.push_back({end, last});
        }
}

} // namespace Tools
