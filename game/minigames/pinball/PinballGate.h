#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <game/frame/events/GameEventDispatcher.h>

namespace RadazTrovapark::Pinball
{

// Two wings that keep the hatch shut. They open when the ball has hit as many targets as lamps hang there.
class PinballGate : public Component
{
public:
	static constexpr const char* RATTLE_EVENT = "RATTLE_EVENT"; // the ball went from bumper to bumper

	void Close(int targets);
	bool IsOpen() const { return m_Lit == m_Targets; }

protected:
	void OnEnable() override;
	void OnDisable() override;

private:
	void OnTargetHit(const GameEvents::ScoreEvent& hit);
	void OnGameEvent(const GameEvents::BaseGameEvent& gameEvent);
	void Open();

	Ref<SceneObject> m_Bar;   // what the ball bumps into
	Ref<SceneObject> m_LeftWing, m_RightWing;
	Ref<SceneObject> m_Light; // falls through the open hatch
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Lamps;
	Ref<ClipPlayer> m_Bulbs;  // of the ceiling

	int m_Targets = 0, m_Lit = 0;

	FIELDS(m_Bar, m_LeftWing, m_RightWing, m_Light, m_Lamps, m_Bulbs)
};

}
