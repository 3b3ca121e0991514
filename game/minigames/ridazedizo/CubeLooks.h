#pragma once
#include "RidazEdizoCubeSpawner.h"
#include "SpriteCrowd.h"

namespace RadazTrovapark::RidazEdizo
{

// The faces of all loose cubes, always on the side that looks up and as upright as it goes; their shadows, and the trails of the
// fast ones.
class CubeLooks : public Component
{
protected:
	void OnLateFrame() override;

private:
	void AddFace(const RidazEdizoCube& cube, const glm::mat4& placed);
	void AddTrail(glm::vec3 place, glm::vec3 velocity);
	void AddShadow(glm::vec3 place);

	Ref<RidazEdizoCubeSpawner> m_CubeSpawner;
	Ref<SpriteCrowd> m_Faces;   // its sprites: the lid of a cube, a face for each of RidazEdizoCube::Face, the trail
	Ref<SpriteCrowd> m_Shadows;
	Ref<SceneObject> m_Camera;
	Color m_BlinkColor;         // of the lids, when few are left

	std::vector<SpriteCrowd::One> m_ShownFaces, m_ShownShadows;

	FIELDS(m_CubeSpawner, m_Faces, m_Shadows, m_Camera, m_BlinkColor)
};

}
