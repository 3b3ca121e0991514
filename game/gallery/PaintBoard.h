#pragma once
#include <Radaz.Sprites/Tilemap.h>
#include <engine/audio/AudioSource.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::Gallery
{

// A floor that a finger paints. Once all of it is painted, the paint runs off from where the last tile was.
class PaintBoard : public Component
{
protected:
	void OnStart() override;
	void OnFrame() override;

private:
	struct Fresh
	{
		glm::ivec2 cell;
		float age; // seconds; it begins later while that is below 0
		bool isLeaving;
	};

	void Paint(glm::ivec2 cell);
	void RunOff(glm::ivec2 from);
	bool Show(Fresh& fresh);

	Ref<Radaz::Sprites::Tilemap> m_Floor, m_Paint;
	Ref<Radaz::Sprites::Tile> m_FloorTile, m_PaintTile;
	std::vector<std::string> m_Rows; // the upper one first; # is floor
	std::vector<Color> m_Colors;     // one a row
	Ref<AudioClip> m_Sound;

	Ref<Camera> m_Camera;
	Ref<AudioSource> m_Source;
	std::vector<Fresh> m_Fresh;
	int m_Left = 0;                  // to be painted

	FIELDS(m_Floor, m_Paint, m_FloorTile, m_PaintTile, m_Rows, m_Colors, m_Sound)
};

}
