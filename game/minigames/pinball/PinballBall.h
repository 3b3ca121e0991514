#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/particles/ParticleSystem.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Pinball
{

// The ball. Barrels hold it for a moment, the camera stops it in the air until it has caught up.
class PinballBall : public Component
{
public:
	static constexpr const char* PLAYER_TAG = "Player"; // of its object

	void Init(Callback<PinballBall*> onBallDestroyed);
	void OnSpawned(glm::vec3 force);
	void DestroyBall(); // it is gone a second later
	void OnReleased();
	void DisablePhysics() { m_Body->SetKinematic(true); }
	void EnablePhysics() { m_Body->SetKinematic(false); }
	void TimeFreezeBall();
	void UnFreezeBall();
	bool AwaitingRemoval() const { return m_AwaitingRemoval; }
	Body2D& RigidBody() const { return *m_Body; }

protected:
	void OnPhysicsStep() override;
	void OnFrame() override;
	void OnContactBegin(const Contact& contact) override;
	void OnDestroy() override { CancelRemoval(); } // the game may be left meanwhile

private:
	void OnBallDestroyed();
	void CancelRemoval();
	void ShowTrail(bool isFast);

	Ref<ParticleSystem> m_NormalParticles, m_FastParticles;
	Ref<SceneObject> m_Look;
	Ref<SceneObject> m_Pupils;
	Ref<Radaz::Sprites::RadazSprite> m_Mouth;

	Ref<Body2D> m_Body;
	Callback<PinballBall*> m_OnBallDestroyed;
	std::optional<int> m_DelayCallID;
	const char* m_Mood = nullptr; // the mouth that it shows
	bool m_AwaitingRemoval = false, m_IsGoingFast = false;

	FIELDS(m_NormalParticles, m_FastParticles, m_Look, m_Pupils, m_Mouth)
};

}
