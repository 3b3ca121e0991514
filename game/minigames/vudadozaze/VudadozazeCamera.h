#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::Vudadozaze
{

// Looks up the path: at first the knight runs into the picture from below, then it climbs with him. It goes as deep into the
// world as he does.
class VudadozazeCamera : public FollowCamera
{
public:
	void Init(SceneObject& knight, float maxYDeltaOffset);

protected:
	std::optional<glm::vec3> Goal() const override;
	glm::vec3 Next(glm::vec3, glm::vec3 goal) override { return goal; }

private:
	float m_MaxYDeltaOffset = 0; // how much farther up it looks when he is on the right

	FIELDS()
};

}
