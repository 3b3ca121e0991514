#pragma once
#include <Radaz.Sprites/SpriteName.h>
#include <engine/core/Class.h>
#include <engine/particles/ParticleSystem.h>

namespace RadazTrovapark
{

// All particle systems below it go off together, as often as wanted. There are some to take, in units of a flat game;
// `scale` makes them fit any other, and larger or smaller:
//
//     <copy of="Prefabs/bursts/Pop" id="pop"><Burst m_Colors="#00FFAE #73FFD2 #FFFFFF"/></copy>          light, rays and drops
//     <copy of="Prefabs/bursts/Shower" id="leaves"><Burst m_Pieces="name/leaf name/petal"/></copy>       what whirls and falls
//     Splash: drops that fly up and fall. Puff: small clouds. In 3D: scale="0.01", and <Burst m_IsInDepth="true"/>
//
//     m_Pop->At(gem->Position());
//
// What shall differ more is said as in any template: <in path="Rays"><ParticleSystem burst="20"/></in>. One of a game's own
// has systems with `burst`, emissionRate="0" and playsAtOnce="false".
class Burst : public Component
{
public:
	void At(glm::vec3 place);
	void At(glm::vec3 place, const Color& color); // that all of it has, or is mixed with

protected:
	void OnWake() override;

private:
	void Prepare(ParticleSystem& system);

	std::vector<Color> m_Colors;                         // one for each piece; a light has the first
	std::vector<Radaz::Sprites::SpriteName> m_Pieces;    // for what is below it under this name
	Ref<SceneObject> m_Space;                            // with which all goes along, such as the camera of a run
	bool m_IsInDepth = false;

	std::vector<Ref<ParticleSystem>> m_Systems;

	FIELDS(m_Colors, m_Pieces, m_Space, m_IsInDepth)
};

}
