#pragma once
#include "RidazEdizoPixelGenerator.h"
#include <engine/drawing/Camera.h>
#include <game/frame/gameover/GameOverSequencer.h>

namespace RadazTrovapark::RidazEdizo
{

// The picture is complete: its cubes fly up, row by row, and stand before the camera as a wall.
class RidazEdizoGameOverSequencer : public GameOverSequencer
{
public:
	static constexpr float IMAGE_DIST_FROM_CAM = 10, IMAGE_VERT_OFFSET = -0.98f;
	static constexpr float BG_DIST_FROM_CAM = 11.5f, BG_VERT_OFFSET = -1.3f;
	static constexpr float BACKGROUND_ANIMATION_LENGTH = 0.4f, UI_SHOW_DELAY = 0.6f; // seconds

	void Initialize(RidazEdizoPixelGenerator& picture, Camera& camera);
	SceneObject* Hero() override { return &m_SmallPicture->Owner(); }

protected:
	void OnDestroy() override;
	void PlayPayoffSequence() override;
	void OnShowGameOverUI() override;

private:
	struct sCubePositioningData
	{
		Ref<SceneObject> Cube;
		glm::vec3 Position; // in the world
		int RowIndex;
	};

	void DrawSmallPicture();

	Ref<SceneObject> m_GameOverSequenceRoot; // the backdrop, hidden until then; it fades in
	Ref<Burst> m_Shower;                     // on it
	Ref<SpriteCrowd> m_SmallPicture;         // for the game-over screen, which covers the wall

	Ref<RidazEdizoPixelGenerator> m_Picture;
	Ref<Camera> m_RidazEdizoCam;
	std::vector<sCubePositioningData> m_CubePositionData;

	FIELDS(m_GameOverSequenceRoot, m_Shower, m_SmallPicture)
};

}
