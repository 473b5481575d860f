#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

struct Pixels;

// The services of the device: browser, clipboard, notifications and system information. Tests replace it with
// a Platform of their own.
class Platform {
public:
    static Platform& Current();
    static void SetCurrent(std::shared_ptr<Platform> platform); // until the program ends
    virtual ~Platform() = default;

    // Opens a web page, a new mail or a store page outside the game. Refuses and logs any other address.
    bool OpenAddress(const std::string& address);

    // Whether there is a network that may reach the address. Always true for this machine's own address.
    virtual bool IsOnline(const std::string& address) const;

    // What the player has copied, here or elsewhere.
    virtual std::string Clipboard() const;
    virtual void SetClipboard(const std::string& text);

    // For mails to the support team.
    virtual std::string OperatingSystem() const;
    virtual std::string Processor() const;
    virtual int32_t MemoryMegabytes() const;
    virtual std::string Model() const;
    virtual std::string Name() const;
    // Identifies this machine without revealing the system's own identifier. Empty if the system has none.
    virtual std::string UniqueIdentifier() const;

    // Schedules a desktop notification with the game's icon. Both times are Unix times by the device's clock.
    // If the machine is asleep when it is due, it is shown afterwards, but not once the end time has passed.
    void ScheduleNotification(const std::string& text, int64_t atMilliseconds,
                              int64_t endMilliseconds = std::numeric_limits<int64_t>::max());
    void CancelNotifications();                         // also removes those on display
    void ShowDueNotifications(int64_t nowMilliseconds); // called while the game runs or is paused
    void SetIcon(const Pixels& picture);

    static bool IsInsideEditor() { return false; }

protected:
    // Without a window, the game must not show or open anything on the desktop.
    virtual bool HasDesktop() const;
    // Called only with addresses that OpenAddress has checked.
    virtual bool Launch(const std::string& address);
    // Uses the desktop's own notification service, if there is one.
    virtual void ShowNotification(const std::string& text);
    virtual void HideNotifications();

private:
    struct Notification {
        std::string Text;
        int64_t Time;
        int64_t End;
    };
    std::vector<Notification> m_notifications; // still to come
    std::string m_icon;                        // path of the icon's file, for the desktop
    std::vector<int> m_shown;                  // process ids, one for each notification on display
};

} // namespace Engine
