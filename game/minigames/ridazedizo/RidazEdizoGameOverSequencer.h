#pragma once
#include "RidazEdizoPixelGenerator.h"
#include <engine/drawing/Camera.h>
#include <game/frame/gameover/GameOverSequencer.h>

namespace RadazTrovapark::RidazEdizo
{

class RidazEdizoView;

// The picture is complete: its cubes fly up, row by row, and stand before the camera as a wall. For who leaves it there for
// longer its columns hop now and then, and before the next picture its cubes drop out of sight.
class RidazEdizoGameOverSequencer : public GameOverSequencer
{
public:
	static constexpr float IMAGE_DIST_FROM_CAM = 10, IMAGE_VERT_OFFSET = -0.98f;
	static constexpr float BG_DIST_FROM_CAM = 11.5f, BG_VERT_OFFSET = -1.3f;
	static constexpr float BACKGROUND_ANIMATION_LENGTH = 0.4f, UI_SHOW_DELAY = 0.6f; // seconds
	static constexpr float IDLE_DELAY = 3, IDLE_ANIMATION_LENGTH = 0.4f, IDLE_DELAY_PER_ROW = 0.05f;

	void Initialize(RidazEdizoPixelGenerator& picture, Camera& camera, RidazEdizoView& view);
	void StartIdle() { m_IdleTimer.Start(IDLE_DELAY); }
	void StopIdle();
	SceneObject* Hero() override { return &m_SmallPicture->Owner(); }

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnDestroy() override;
	void PlayPayoffSequence() override;
	void PlayUnlockSkinSequence() override;
	void PlayReloadSequence() override;
	void OnSequenceDone() override;
	void OnShowGameOverUI() override;

private:
	struct sCubePositioningData
	{
		Ref<SceneObject> Cube;
		glm::vec3 Position; // in the world
		int RowIndex, ColumnIndex;
	};

	void DrawSmallPicture();
	void HopByColumns();
	void Reload();
	void ShowBackdrop(float strength);

	Ref<SceneObject> m_GameOverSequenceRoot; // the backdrop, hidden until then; it fades in
	Ref<Burst> m_Shower;                     // on it
	Ref<SpriteCrowd> m_SmallPicture;         // for the game-over screen, which covers the wall

	Ref<RidazEdizoPixelGenerator> m_Picture;
	Ref<Camera> m_RidazEdizoCam;
	Ref<RidazEdizoView> m_View;
	std::vector<sCubePositioningData> m_CubePositionData;
	std::vector<std::pair<Ref<Radaz::Sprites::RadazSprite>, float>> m_Backdrop; // and how opaque its sprites are
	Radaz::Utilities::Timer m_IdleTimer;
	bool m_StartOnSequenceDone = false;

	FIELDS(m_GameOverSequenceRoot, m_Shower, m_SmallPicture)
};

}
