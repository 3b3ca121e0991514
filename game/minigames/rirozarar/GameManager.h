#pragma once
#include "BreakEffect.h"
#include "LevelColors.h"
#include "PipeGenerator.h"
#include "PlayerController.h"
#include <engine/animation/ClipPlayer.h>
#include <game/frame/cameras/FollowCamera.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark::RiroZArar
{

// The rules of a round: what cut rings are worth, when a level ends, and what everybody does then.
class GameManager : public Component
{
public:
	void ResetGame(); // all is as before a round, and the drill flies
	void PlayGame();
	void StopGame();

	int Level() const { return m_Level; }

protected:
	void OnWake() override;

private:
	void OnSawChanged(bool isOpen);
	void OnPipeEntered();
	void OnPropsCrossed(PropLine& props, bool isCut);
	void OnFinishCrossed();
	void OnCutterBroken();
	void SetBonus(int bonus);
	void BeginLevel(int level);

	Ref<TrovaparkView> m_View; // which counts the points
	Ref<PlayerController> m_Player;
	Ref<PipeGenerator> m_Tunnel;
	Ref<PropPool> m_Props;
	Ref<LevelColors> m_Colors;
	Ref<Burst> m_Sparks, m_Confetti;
	Ref<BreakEffect> m_BreakEffect;
	Ref<FollowCamera> m_Camera;
	Ref<ClipPlayer> m_CameraAnimation;
	Ref<TextMesh> m_BonusText;
	Ref<LocalizedPulseText> m_FinishText;

	int m_Level = 1;
	int m_FinishScore = 0;          // from there on a finish comes
	bool m_IsFinishDue = false;
	int m_BonusCounter = 0;         // rings cut in this section, one after the other
	int m_Bonus = 0;                // what a ring is worth, so many times
	bool m_LastPipeComplete = false; // then the bonus lasts into the next section

	FIELDS(m_View, m_Player, m_Tunnel, m_Props, m_Colors, m_Sparks, m_Confetti, m_BreakEffect, m_Camera, m_CameraAnimation, m_BonusText, m_FinishText)
};

}
