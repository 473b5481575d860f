#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Gui {

// A label that tells how long something still takes, by the server's clock.
class CountdownLabel : public Core::BaseBehaviour {
    COMPONENT(CountdownLabel)
public:
    using TextOf = std::function<std::string(int32_t secondsLeft)>;

    // Until a date such as 20240131120000. What is to happen at the end happens once; where it has passed
    // already, in the next frame.
    void Start(std::string until, TextOf textOf, Callback atEnd = {});
    void Stop(); // leaves the text as it is

    static std::string HoursMinutesSeconds(int32_t secondsLeft); // 01:02:03, and more hours than a day has

    void OnUpdate() override;

private:
    std::string m_until; // empty: it stands still
    TextOf m_textOf;
    Callback m_atEnd;
    int32_t m_shown = -1;
};

} // namespace Gui
