#pragma once
#include "RidazEdizoCubeSpawner.h"
#include "ScoopInputHandler.h"
#include <deque>
#include <engine/drawing/Camera.h>
#include <engine/physics3d/Colliders3D.h>

namespace RadazTrovapark::RidazEdizo
{

// The magnet. It follows the finger over the floor, takes along all cubes that come between its arms, and flings them when the
// finger lets go.
class ScoopMover : public Component
{
public:
	static constexpr float MAX_VELOCITY_MAGNITUDE = 25;

	Event<> OnTouched, OnFlung;

	void SetIsPlaying(bool isPlaying);
	void Rest(); // back at its place

	bool IsPulling() const { return m_IsPulling; }
	const std::vector<RidazEdizoCube*>& Load() const { return m_CurrentBlocks; }
	glm::vec3 Velocity() const; // as the finger moved lately

protected:
	void OnWake() override;
	void OnInput() override;
	void OnTriggerEnter(Collider& other) override;
	void OnTriggerExit(Collider& other) override;

private:
	struct Moment
	{
		double time;
		glm::vec3 place;
	};

	void OnFingerBegin(glm::vec2 pixel);
	void OnFingerMoved(glm::vec2 pixel);
	void OnFingerEnd();
	void MoveTo(glm::vec3 place);
	std::optional<glm::vec3> PlaceOnGround(glm::vec2 pixel) const;

	Ref<Camera> m_GameCamera;
	Ref<ScoopInputHandler> m_InputHandler;
	Ref<RidazEdizoCubeSpawner> m_CubeSpawner;
	Ref<BoxCollider3D> m_GroundCollider;
	float m_ForceMultiplier = 1; // how much faster than the finger they fly

	glm::vec3 m_Start{0};
	Ref<Collider> m_MagnetCollider;
	std::vector<RidazEdizoCube*> m_CurrentBlocks;
	std::deque<Moment> m_Way;    // of the last moments
	bool m_IsPlaying = false, m_IsPulling = false;

	FIELDS(m_GameCamera, m_InputHandler, m_CubeSpawner, m_GroundCollider, m_ForceMultiplier)
};

}
