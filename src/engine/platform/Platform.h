#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

struct Pixels;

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

    // A notice that the device shows, with the game's icon, at a time of its own clock.
    // A machine that sleeps tells of it afterwards, unless it is over by then.
    void PlanNotice(const std::string& text, int64_t atMilliseconds,
                    int64_t endMilliseconds = std::numeric_limits<int64_t>::max());
    void CancelNotices();                         // those that are shown go away, too
    void ShowDueNotices(int64_t nowMilliseconds); // while the game runs, or stands still
    void SetIcon(const Pixels& picture);

    static bool IsInsideEditor() { return false; }

protected:
    // A run without a window disturbs nobody.
    virtual bool HasDesktop() const;
    // Only for addresses that have passed the check.
    virtual bool Launch(const std::string& address);
    // Hands it to the desktop's own service, where there is one.
    virtual void ShowNotice(const std::string& text);
    virtual void HideNotices();

private:
    struct Notice {
        std::string Text;
        int64_t Time;
        int64_t End;
    };
    std::vector<Notice> m_notices; // still to come
    std::string m_icon;            // the file from which the desktop takes it
    std::vector<int> m_shown;      // a program for each notice, for as long as it can be seen
};

} // namespace Engine
