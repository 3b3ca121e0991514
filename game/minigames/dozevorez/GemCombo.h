#pragma once
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Animator.h>
#include <engine/particles/ParticleSystem.h>
#include <game/frame/stage/PopIn.h>
#include <game/frame/texts/LocalizedTextShadow.h>

namespace RadazTrovapark::DozevOrez
{

// Gems that are eaten one soon after the other are worth more and more, and three in a row make the host jump for joy.
class GemCombo : public Component
{
public:
	int Collect(SceneObject& fish); // answers the points, and shows them beside it
	void Reset();

protected:
	void OnWake() override;
	void OnPhysicsStep() override { m_ComboTimer.Update(); }
	void OnFrame() override;

private:
	void PulseComboText();
	float TextHeight() const;

	Ref<Animator> m_Host;
	Ref<ParticleSystem> m_Sparkles; // behind the fish
	Ref<PopIn> m_Spotlight;         // on it

	Ref<LocalizedTextShadow> m_ComboText; // on the same object
	Ref<SceneObject> m_Fish;
	int m_CurrentGemBonus = 0;
	Radaz::Utilities::Timer m_ComboTimer;

	FIELDS(m_Host, m_Sparkles, m_Spotlight)
};

}
