#include "engine/figure/FigureData.h"

#include "engine/data/Bytes.h"

namespace Engine {
namespace {

constexpr uint32_t FileMark = 0x31474946; // "FIG1"
constexpr float ShortestAnimation = 0.01f;

void Require(bool isSound, const char* fault) {
    if (!isSound) throw BrokenBytes(fault);
}

// The Pass functions below list the file's fields once, for both reading and writing.
class FigureReader {
public:
    explicit FigureReader(std::span<const std::byte> file) : m_file(file) {}

    template <class Value> void Number(Value& value) { value = m_file.Number<Value>(); }
    void Number(float& value) {
        value = m_file.Number<float>();
        Require(std::isfinite(value), "a number is not finite");
    }
    void Text(std::string& text) { text = m_file.Text(); }
    template <class Element> void Resize(std::vector<Element>& list) {
        list.resize(m_file.Count(/*leastBytesEach=*/4));
    }
    bool IsAtEnd() const { return m_file.Left() == 0; }

private:
    ByteReader m_file;
};

class FigureWriter {
public:
    ByteWriter File;

    template <class Value> void Number(Value value) { File.Number<Value>(value); }
    void Text(const std::string& text) { File.Text(text); }
    template <class Element> void Resize(std::vector<Element>& list) {
        File.Number<uint32_t>(static_cast<uint32_t>(list.size()));
    }
};

template <class File, class Element> void PassList(File& file, std::vector<Element>& list) {
    file.Resize(list);
    for (Element& element : list) Pass(file, element);
}

template <class File> void Pass(File& file, Vector2& vector) {
    file.Number(vector.X);
    file.Number(vector.Y);
}

template <class File> void Pass(File& file, Rectangle& rectangle) {
    file.Number(rectangle.X);
    file.Number(rectangle.Y);
    file.Number(rectangle.Width);
    file.Number(rectangle.Height);
}

template <class File> void Pass(File& file, FigureData::Bone& bone) {
    file.Text(bone.Name);
    file.Number(bone.Parent);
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
    file.Number(slot.Bone);
    file.Number(slot.Shown);
    for (float* part : {&slot.Tint.R, &slot.Tint.G, &slot.Tint.B, &slot.Tint.A}) file.Number(*part);
    PassList(file, slot.Pictures);
}

template <class File> void Pass(File& file, FigureData::Key& key) {
    file.Number(key.Time);
    file.Number(key.Value);
    auto easing = static_cast<uint8_t>(key.Easing);
    file.Number(easing); // a reader replaces it
    key.Easing = static_cast<Ease>(easing);
}

template <class File> void Pass(File& file, FigureData::Track& track) {
    auto changes = static_cast<uint8_t>(track.Changes);
    file.Number(changes); // a reader replaces it
    track.Changes = static_cast<FigureData::Channel>(changes);
    file.Number(track.Target);
    PassList(file, track.Keys);
}

template <class File> void Pass(File& file, FigureData::KeyEvent& event) {
    file.Number(event.Time);
    file.Text(event.Name);
}

template <class File> void Pass(File& file, FigureData::Animation& animation) {
    file.Text(animation.Name);
    file.Number(animation.Length);
    PassList(file, animation.Tracks);
    PassList(file, animation.Events);
}

template <class File> void Pass(File& file, FigureData& figure) {
    uint32_t mark = FileMark;
    file.Number(mark); // a reader replaces the mark, a writer stores it
    Require(mark == FileMark, "it isn't a figure");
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
    Require(animation.Length >= ShortestAnimation, "an animation is too short");
    Require(IsInOrder(animation.Events, animation.Length), "an event is out of order or after the end");
    for (const FigureData::Track& track : animation.Tracks) {
        Require(track.Changes <= FigureData::Channel::Shown, "a track changes an unknown property");
        const bool isOfSlot = track.Changes >= FigureData::Channel::Alpha; // Alpha or Shown
        Require(IsBelow(track.Target, isOfSlot ? figure.Slots.size() : figure.Bones.size()),
                "a track changes an unknown bone or slot");
        Require(!track.Keys.empty() && IsInOrder(track.Keys, animation.Length),
                "a track's keys are missing, out of order or after the end");
        for (const FigureData::Key& key : track.Keys) {
            Require(key.Easing <= Ease::OutCircular, "a key has an unknown easing"); // the last one
            if (track.Changes != FigureData::Channel::Shown) continue;
            const auto& pictures = figure.Slots[static_cast<size_t>(track.Target)].Pictures;
            Require(key.Value >= -1 && key.Value < static_cast<float>(pictures.size()),
                    "a key shows an unknown picture");
        }
    }
}

void Check(const FigureData& figure) {
    for (size_t i = 0; i < figure.Bones.size(); ++i) {
        const int32_t parent = figure.Bones[i].Parent;
        Require(i == 0 ? parent == -1 : IsBelow(parent, i), "a bone comes before its parent");
    }
    for (const FigureData::Slot& slot : figure.Slots) {
        Require(IsBelow(slot.Bone, figure.Bones.size()), "a slot belongs to an unknown bone");
        Require(slot.Shown == -1 || IsBelow(slot.Shown, slot.Pictures.size()),
                "a slot shows an unknown picture");
    }
    for (const FigureData::Animation& animation : figure.Animations) Check(figure, animation);
}

} // namespace

const FigureData::Animation* FigureData::FindAnimation(std::string_view name) const {
    const auto found = std::find_if(Animations.begin(), Animations.end(),
                                    [&](const Animation& animation) { return animation.Name == name; });
    return found == Animations.end() ? nullptr : &*found;
}

FigureData FigureData::Read(std::span<const std::byte> file) {
    FigureData figure;
    FigureReader reader(file);
    Pass(reader, figure);
    Require(reader.IsAtEnd(), "unexpected data after the end");
    Check(figure);
    return figure;
}

std::vector<std::byte> FigureData::Write() const {
    FigureWriter writer;
    Pass(writer, const_cast<FigureData&>(*this)); // a writer changes nothing
    return writer.File.Take();
}

} // namespace Engine
