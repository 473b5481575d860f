#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

namespace Engine {

// What the device around the game knows and does. Tests put a Platform of their own in its place.
class Platform {
public:
    static Platform& Current();
    static void SetCurrent(std::shared_ptr<Platform> platform); // until the program ends
    virtual ~Platform() = default;

    // Shows a web page, begins a mail or goes to the store, outside the game. Refused, with a line in the
    // log, for any other kind of address.
    bool OpenAddress(const std::string& address);

    // Whether there is a network that may lead to that address; none is needed when it is this very
    // machine's.
    virtual bool IsOnline(const std::string& address) const;

    // What the player has copied, here or elsewhere.
    virtual std::string Clipboard() const;
    virtual void SetClipboard(const std::string& text);

    // For the support's mails.
    virtual std::string SystemText() const;
    virtual std::string Processor() const;
    virtual int32_t MemoryMegabytes() const;
    virtual std::string Model() const;
    virtual std::string Name() const;
    // Tells this device from others, without naming it or its parts.
    virtual std::string Identifier() const;

    // A notice that the device shows at a time of its own clock. One of the same number takes its place.
    void PlanNotice(int32_t number, const std::string& text, int64_t atMilliseconds);
    void CancelNotice(int32_t number);
    void ShowDueNotices(int64_t nowMilliseconds); // while the game runs, or stands still

    static bool IsInsideEditor() { return false; }

protected:
    // Only for addresses that have passed the check.
    virtual bool Launch(const std::string& address);
    // Hands it to the desktop's own service, where there is one.
    virtual void ShowNotice(const std::string& text);

private:
    struct Notice {
        std::string Text;
        int64_t Time;
    };
    std::map<int32_t, Notice> m_notices;
};

} // namespace Engine
