#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <game/frame/stage/GradientSky.h>
#include <game/frame/stage/InFog.h>
#include <map>

namespace RadazTrovapark::DidadAvuro
{

// Each level is a land of its own colour. What stands on the track has it from the start, so one sees where one is going; the
// room round it follows at the finish line. All is drawn for the first land, and only its hues are turned.
class DidadAvuroColorChanger : public Component
{
public:
	void Paint(SceneObject& thing, int level); // its bodies, and drawings that have a colour of their own
	void ChangeColor(int level, float seconds = 0); // of the room

protected:
	void OnWake() override;

private:
	struct Coat // as it was drawn
	{
		std::vector<std::pair<Ref<MeshFilter>, Ref<Mesh>>> bodies;
		std::vector<std::pair<Ref<Radaz::Sprites::RadazSprite>, Color>> sprites;
	};

	float HueOf(int level) const { return m_Hues[size_t(level - 1) % m_Hues.size()]; }
	Coat& CoatOf(SceneObject& thing);
	Mesh* Painted(Mesh& mesh, float hue);
	void Wear(const Coat& coat, float hue);
	void ShowRoom(float hue);

	std::vector<float> m_Hues{0}; // degrees, round and round
	std::vector<Ref<GradientSky>> m_Walls;
	Ref<SceneObject> m_Town;
	Ref<InFog> m_Fog;

	std::map<const SceneObject*, Coat> m_Coats;
	std::map<std::pair<const Mesh*, float>, Ref<Mesh>> m_Painted;
	std::vector<Gradient> m_WallColors; // as drawn
	Color m_FogColor;
	float m_RoomHue = 0;

	FIELDS(m_Hues, m_Walls, m_Town, m_Fog)
};

}
