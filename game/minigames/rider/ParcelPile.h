#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Rider
{

class RiderCarController;

// The parcels behind the saddle. Each one that is caught hops onto the pile, which sways the more the higher it is; a post
// office gets them all. When the bike rides on its back wheel they keep upright, or they would drag along the road.
class ParcelPile : public Component
{
public:
	void Catch(glm::vec3 from);
	void Deliver();
	void Clear();

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	struct Parcel
	{
		Ref<SceneObject> object;
		glm::vec3 place;
	};

	Ref<RiderCarController> m_Bike; // whose turns it follows, a little late

	std::vector<Parcel> m_Parcels; // from below; more than these are carried, but not seen
	size_t m_Count = 0;
	float m_Sway = 0, m_LastAngle = 0;

	FIELDS(m_Bike)
};

}
