#pragma once
#include "BallLook.h"
#include <engine/lines/Trail.h>
#include <engine/physics3d/Body3D.h>
#include <game/frame/events/GameEventDispatcher.h>

namespace RadazTrovapark::VodevIdav
{

class VodevIdavBall;

struct MergeBallEvent : GameEvents::BaseGameEvent
{
	glm::vec3 Location{0};
	bool IsExploding = false;            // the largest ball bursts
	bool IsBomb = false;
	const VodevIdavBall* Ball = nullptr; // whom it is about
	glm::vec3 From{0};                   // of a merge: where the other one was
};

inline constexpr const char* ON_BALL_MERGE_EVENT_KEY = "ON_BALL_MERGE";
inline constexpr const char* ON_MAX_SIZE_BALL_REACHED_EVENT_KEY = "ON_MAX_SIZE_BALL_REACHED";
inline constexpr const char* ON_AOE_FORCE_WAVE_EVENT_KEY = "ON_AOE_FORCE_WAVE_EVENT";
inline constexpr const char* OnBallBlackenedKey = "ON_BALL_BLACKENED"; // a bomb has hit it

// A ball. Two of one colour that touch become one, as large as both together. The largest size holds its breath and bursts.
// A bomb is a ball, too: it clears all balls near it when its fuse ends.
class VodevIdavBall : public Component
{
public:
	static constexpr const char* BALL_OBJECT_TAG = "Player";
	static constexpr int MAX_BALL_SIZE = 5;
	static constexpr float BOMB_EXPLOSION_AOE = 2;

	Event<VodevIdavBall&> ReadyForCleanup;

	void Init();
	void OnSpawned(eBallColor color);
	void OnPlaced();
	void Launch(glm::vec3 force);
	void OnReturnedToPool();
	void DestroyBall(bool explode);

	eBallColor BallColor() const { return m_Color; }
	int Size() const { return m_CurrentBallSize; }
	bool IsInteractable() const { return m_IsInteractable; }
	bool IsPuffed() const { return m_TimeToBurst > 0; }
	float FuseTime() const { return m_TimeToExplosion; } // that is left
	glm::vec3 Velocity() const { return m_Body->Velocity(); }
	float VelocityMagnitude() const { return glm::length(Velocity()); }
	BallLook& Look() const { return *m_Look; }

protected:
	void OnPhysicsStep() override;
	void OnFrame() override;
	void OnContactBegin(const Contact& contact) override;

private:
	bool IsLike(const VodevIdavBall& other) const;
	void Meet(VodevIdavBall& other);
	void Merge(VodevIdavBall& ballToDestroy);
	void OnReachedMaxSize();
	void Burst();
	void OnFinalMergeExplosion();
	void BombExplosion();
	void SetScale();

	Ref<BallLook> m_Look;
	Ref<Trail> m_Trail;

	Ref<Body3D> m_Body;
	eBallColor m_Color = eBallColor::RED;
	int m_CurrentBallSize = 1;
	bool m_IsInteractable = false;
	float m_SpeedBefore = 0; // before the step in which it meets somebody
	float m_TimeToExplosion = 0, m_TimeToBurst = 0; // seconds; 0: none is due

	FIELDS(m_Look, m_Trail)
};

}
