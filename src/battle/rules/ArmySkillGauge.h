#pragma once

#include <cstdint>

namespace Gui::Battle {

class CharacterBase;

// A unit's skill gauge. It fills with time, with hits taken, when companions fall and when a wave is cleared.
// Once full, it stays full until the skill is used.
class ArmySkillGauge {
public:
    enum class Cause : int32_t { HitTaken = 1, CompanionFallen = 2, WaveCleared = 3 };

    explicit ArmySkillGauge(CharacterBase& unit) : m_unit(unit) {}

    void InitSkillGuage(); // empties it and sets its size for the unit's current skill
    void SetSkillInfo(int32_t points);
    void SetSkillRateGauge(Cause cause);

    int32_t SkillGauge() const { return currentGauge; }
    int32_t MaxSkillGuage() const { return charaMaxGuage; }
    bool IsMax() const { return currentGauge >= charaMaxGuage; }

private:
    void CheckCurrent(int32_t current);
    void Show(float fill);

    CharacterBase& m_unit;
    int32_t charaMaxGuage = 0;
    int32_t currentGauge = 0;
    float skillFill = 0; // as shown, 0 to 1
};

} // namespace Gui::Battle
