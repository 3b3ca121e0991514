#pragma once
#include <engine/animation/Animator.h>
#include <engine/core/Class.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Gallery
{

// A toy: tap a ring of the pile and the host hops onto it, or kicks it out if others lie on it. When little is left of
// the pile, it builds itself again.
class HoppingHost : public Component
{
protected:
	void OnStart() override;
	void OnFrame() override;

private:
	Body2D* RingAt(glm::vec2 place) const; // the nearest one if none lies there
	Body2D* HighestRing() const;
	void HopTo(Body2D& ring);
	Routine Hop(Ref<Body2D> ring);
	Routine FlyTo(Ref<Body2D> ring, glm::vec2 beside);
	void Land(Body2D& ring);
	bool IsCovered(const Body2D& ring) const; // another one lies on it
	Routine Rebuild();
	glm::vec2 TopOf(const Body2D& ring) const;
	void SetMood(std::string_view mood);

	Ref<SceneObject> m_Pile;      // the rings lie below it
	Ref<Animator> m_Host;
	Ref<SceneObject> m_Splash;    // bursts where he lands
	std::vector<glm::vec3> m_Places;
	Ref<Body2D> m_Stands;
	float m_Side = 0;             // how far from the ring's middle he stands
	bool m_IsHopping = false;
	float m_LowFor = 0;           // seconds since the pile has fallen down

	FIELDS(m_Pile, m_Host, m_Splash)
};

}
