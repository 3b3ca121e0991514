#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::RiroZArar
{

// The wall pieces that fly about. There are as many as are ever seen at a time, and the oldest flies again.
class PropPool : public Component
{
public:
	void ResetPropPool(); // none is seen
	void Throw(glm::vec3 from, float angle, float radius, int color); // away from a place on the axis

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	struct Prop
	{
		Ref<SceneObject> object;
		glm::vec3 velocity{0}, spin{0}; // units and degrees a second
		float age = 0;                  // seconds
	};

	Ref<MeshRenderer> m_Prop;                // a template
	std::vector<Ref<Material>> m_Materials;  // of both colours
	int m_PropAmount = 96;
	float m_ExplosionForce = 12;

	std::vector<Prop> m_ListOfProps;
	size_t m_Next = 0;
	RandomGenerator m_Random; // its own: the tunnel depends on the app's

	FIELDS(m_Prop, m_Materials, m_PropAmount, m_ExplosionForce)
};

}
