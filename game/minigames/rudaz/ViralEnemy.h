#pragma once
#include "ViralUnit.h"
#include <Radaz.Animations/RadazAnimator.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/audio/AudioClip.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Rudaz
{

// Who is after the germs: thorns that stand in the way, bacteria, and water bears, which eat all the others, too.
class ViralEnemy : public ViralUnit
{
public:
	void InitEnemy(SceneObject& target, float chaseRadius, float speed, float turnRate);
	void Feel(std::string_view mood, float seconds = 0) { m_Face->Show(mood, seconds); }

	void OnSpawned(glm::vec2 place, float heading) override;
	void Step() override;
	void DestroyUnit() override;
	void OnReturnedToPool() override;
	void OnGameOver(); // they calm down

protected:
	void OnWake() override;

private:
	void SearchForPlayer();
	void Chase();
	void TriggerChase();
	void StopChase();
	void PlayAttackSound();
	void CalmDown();

	Ref<Mood> m_Face;
	Ref<Radaz::Animations::RadazAnimator> m_Animator; // of those that move
	Ref<AudioClip> m_AttackSound;

	Ref<SceneObject> m_Target;
	float m_ChaseRadius = 0;
	Radaz::Utilities::Timer m_AnimationTimer;         // until it is heard again

	FIELDS(m_Face, m_Animator, m_AttackSound)
};

}
