#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/lines/Trail.h>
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
	void PutAt(glm::vec2 place); // it is there at once, and leaves no trail on its way
	int CountBump(); // how many quickly followed each other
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
	std::vector<Ref<Trail>> m_Tail; // the faster, the wider
	Ref<SceneObject> m_Look;    // squashed by a hit
	Ref<SceneObject> m_Picture; // drawn out by its speed
	Ref<SceneObject> m_Pupils;
	Ref<Radaz::Sprites::RadazSprite> m_Eyes;
	Ref<Radaz::Sprites::RadazSprite> m_Mouth;

	Ref<Body2D> m_Body;
	Callback<PinballBall*> m_OnBallDestroyed;
	std::optional<int> m_DelayCallID;
	const char* m_ShownMouth = nullptr;
	const char* m_ShownEyes = nullptr;
	float m_PictureSize = 0;
	std::vector<float> m_TailWidths;
	int m_Bumps = 0;
	float m_SinceBump = 0;
	float m_BlinkTime = 0; // that is left
	bool m_AwaitingRemoval = false, m_IsGoingFast = false;

	FIELDS(m_NormalParticles, m_FastParticles, m_Tail, m_Look, m_Picture, m_Pupils, m_Eyes, m_Mouth)
};

}
