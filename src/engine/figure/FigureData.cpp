#include "engine/figure/FigureData.h"

#include "engine/Log.h"

namespace Engine {
namespace {

constexpr uint32_t c_mark = 0x31474946; // "FIG1"
constexpr float c_shortestAnimation = 0.01f;

class BrokenFigure : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

void Require(bool isSound, const char* fault) {
    if (!isSound) throw BrokenFigure(fault);
}

// The file's parts are listed once below, for both directions.
class Reader {
public:
    explicit Reader(std::span<const std::byte> file) : m_rest(file) {}

    template <class Number> void Plain(Number& number) {
        std::memcpy(&number, Take(sizeof number), sizeof number);
    }
    void Float(float& number) {
        Plain(number);
        Require(std::isfinite(number), "a number is not finite");
    }
    void Text(std::string& text) {
        uint8_t length{};
        Plain(length);
        text.assign(reinterpret_cast<const char*>(Take(length)), length);
    }
    // An element takes at least one byte, so a false count cannot ask for more memory than the file has.
    template <class Element> void Resize(std::vector<Element>& list) {
        uint16_t count{};
        Plain(count);
        Require(count <= m_rest.size(), "it is cut off");
        list.resize(count);
    }
    bool IsAtEnd() const { return m_rest.empty(); }

private:
    const std::byte* Take(size_t size) {
        Require(size <= m_rest.size(), "it is cut off");
        const std::byte* data = m_rest.data();
        m_rest = m_rest.subspan(size);
        return data;
    }

    std::span<const std::byte> m_rest;
};

class Writer {
public:
    std::vector<std::byte> File;

    template <class Number> void Plain(Number number) { Add(&number, sizeof number); }
    void Float(float number) { Plain(number); }
    void Text(const std::string& text) {
        Require(text.size() <= UINT8_MAX, "a name is too long");
        Plain(static_cast<uint8_t>(text.size()));
        Add(text.data(), text.size());
    }
    template <class Element> void Resize(std::vector<Element>& list) {
        Require(list.size() <= UINT16_MAX, "a list is too long");
        Plain(static_cast<uint16_t>(list.size()));
    }

private:
    void Add(const void* data, size_t size) {
        const auto* bytes = static_cast<const std::byte*>(data);
        File.insert(File.end(), bytes, bytes + size);
    }
};

template <class File, class Element> void PassList(File& file, std::vector<Element>& list) {
    file.Resize(list);
    for (Element& element : list) Pass(file, element);
}

template <class File> void Pass(File& file, Vector2& vector) {
    file.Float(vector.X);
    file.Float(vector.Y);
}

template <class File> void Pass(File& file, Rectangle& rectangle) {
    file.Float(rectangle.X);
    file.Float(rectangle.Y);
    file.Float(rectangle.Width);
    file.Float(rectangle.Height);
}

template <class File> void Pass(File& file, FigureData::Bone& bone) {
    file.Text(bone.Name);
    file.Plain(bone.Parent);
    Pass(file, bone.Position);
    Pass(file, bone.Scale);
}

template <class File> void Pass(File& file, FigureData::Picture& picture) {
    file.Text(picture.Name);
    Pass(file, picture.Source);
    Pass(file, picture.Placement);
}

template <class File> void Pass(File& file, FigureData::Slot& slot) {
    file.Text(slot.Name);
    file.Plain(slot.Bone);
    file.Plain(slot.Shown);
    for (float* part : {&slot.Tint.R, &slot.Tint.G, &slot.Tint.B, &slot.Tint.A}) file.Float(*part);
    PassList(file, slot.Pictures);
}

template <class File> void Pass(File& file, FigureData::Key& key) {
    file.Float(key.Time);
    file.Float(key.Value);
    auto arrival = static_cast<uint8_t>(key.Arrival);
    file.Plain(arrival);
    key.Arrival = static_cast<Ease>(arrival);
}

template <class File> void Pass(File& file, FigureData::Track& track) {
    file.Plain(track.Changes);
    file.Plain(track.Target);
    PassList(file, track.Keys);
}

template <class File> void Pass(File& file, FigureData::KeyEvent& event) {
    file.Float(event.Time);
    file.Text(event.Name);
}

template <class File> void Pass(File& file, FigureData::Animation& animation) {
    file.Text(animation.Name);
    file.Float(animation.Length);
    PassList(file, animation.Tracks);
    PassList(file, animation.Events);
}

template <class File> void Pass(File& file, FigureData& figure) {
    uint32_t mark = c_mark;
    file.Plain(mark);
    Require(mark == c_mark, "it is no figure");
    Pass(file, figure.Bounds);
    PassList(file, figure.Bones);
    PassList(file, figure.Slots);
    PassList(file, figure.Animations);
}

bool IsBelow(int32_t number, size_t count) {
    return number >= 0 && static_cast<size_t>(number) < count;
}

template <class Timed> bool IsInOrder(const std::vector<Timed>& list, float end) {
    float time = 0;
    for (const Timed& entry : list) {
        if (entry.Time < time || entry.Time > end) return false;
        time = entry.Time;
    }
    return true;
}

void Check(const FigureData& figure, const FigureData::Animation& animation) {
    Require(animation.Length >= c_shortestAnimation, "an animation is too short");
    Require(IsInOrder(animation.Events, animation.Length), "an event is out of time");
    for (const FigureData::Track& track : animation.Tracks) {
        Require(track.Changes <= FigureData::Channel::Shown, "a track changes nothing known");
        const bool isOfSlot = track.Changes >= FigureData::Channel::Alpha;
        Require(IsBelow(track.Target, isOfSlot ? figure.Slots.size() : figure.Bones.size()),
                "a track has no target");
        Require(!track.Keys.empty() && IsInOrder(track.Keys, animation.Length), "a key is out of time");
        for (const FigureData::Key& key : track.Keys) {
            Require(key.Arrival <= Ease::OutCircular, "a key moves in no known way");
            if (track.Changes != FigureData::Channel::Shown) continue;
            const auto& pictures = figure.Slots[static_cast<size_t>(track.Target)].Pictures;
            Require(key.Value >= -1 && key.Value < static_cast<float>(pictures.size()),
                    "a key shows no picture of its slot");
        }
    }
}

void Check(const FigureData& figure) {
    for (size_t i = 0; i < figure.Bones.size(); ++i) {
        const int32_t parent = figure.Bones[i].Parent;
        Require(i == 0 ? parent == -1 : IsBelow(parent, i), "a bone stands before its parent");
    }
    for (const FigureData::Slot& slot : figure.Slots) {
        Require(IsBelow(slot.Bone, figure.Bones.size()), "a slot hangs on no bone");
        Require(slot.Shown == -1 || IsBelow(slot.Shown, slot.Pictures.size()), "a slot shows no picture");
    }
    for (const FigureData::Animation& animation : figure.Animations) Check(figure, animation);
}

} // namespace

const FigureData::Animation* FigureData::FindAnimation(std::string_view name) const {
    const auto found = std::find_if(Animations.begin(), Animations.end(),
                                    [&](const Animation& animation) { return animation.Name == name; });
    return found == Animations.end() ? nullptr : &*found;
}

Ptr<FigureData> FigureData::Read(std::string_view fileName, std::span<const std::byte> file) {
    try {
        auto figure = MakePtr<FigureData>();
        Reader reader(file);
        Pass(reader, *figure);
        Require(reader.IsAtEnd(), "something follows its end");
        Check(*figure);
        return figure;
    } catch (const BrokenFigure& fault) {
        Log::Error("figure " + std::string(fileName) + " is broken: " + fault.what());
        return nullptr;
    }
}

std::vector<std::byte> FigureData::Write() const {
    Writer writer;
    Pass(writer, const_cast<FigureData&>(*this)); // a writer changes nothing
    return std::move(writer.File);
}

} // namespace Engine
