#pragma once
#include <engine/audio/AudioClip.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/texts/AddedTimeText.h>
#include <game/frame/texts/InGameScoreUI.h>
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark
{

// The player has gained something, at a place in the world, flat or in 3D: "+5" rises from there, whatever camera shows it,
// the score grows, it sounds, knocks in the hand, and what else is named. One for each kind of gain:
//
//     <copy of="Prefabs/frame/Gain" id="gem"><Gain m_Score="#score" m_Sound="Audio/SFX/name/gem"/></copy>
//     <copy of="Prefabs/frame/Gain" id="gold" scale="1.3"><Gain m_Score="#score" m_Sound="Audio/SFX/name/gold" m_Burst="#rays" m_Praise="#praise"/></copy>
//
//     m_Gem->At(gem->Position(), 5);
//
// What is gained often has a sound with copies, which vary or climb: `sound gem copies 0 2 4 7 climb 5: ...` in its score.
class Gain : public AddTimeTextController
{
public:
	void At(glm::vec3 place, int points, bool vibrates = true); // false: the game does

private:
	Ref<InGameScoreUI> m_Score; // none: the game counts, or it is no score
	Ref<AudioClip> m_Sound;
	std::optional<Impact> m_Vibration = Impact::LIGHT;
	Ref<Burst> m_Burst;
	Ref<LocalizedPulseText> m_Praise; // Prefabs/frame/Congratulation: another word each time

	FIELDS(m_Score, m_Sound, m_Vibration, m_Burst, m_Praise)
};

}
