#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::DovozOdevo
{

// Beside the tower, below the bee: whoever comes here has fallen off.
class DovozOdevoCameraStoppingTrigger : public Component
{
public:
	Event<> OnTriggerFired;

protected:
	void OnTriggerEnter(Collider& other) override;

private:
	FIELDS()
};

// Sinks with the bee, until she has fallen off.
class DovozOdevoCameraHeightController : public FollowCamera
{
protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	glm::vec3 Next(glm::vec3 place, glm::vec3 goal) override;

private:
	void OnTriggerFired();

	std::vector<Ref<DovozOdevoCameraStoppingTrigger>> m_Triggers;

	FIELDS(m_Triggers)
};

}
