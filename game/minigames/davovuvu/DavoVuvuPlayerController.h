#pragma once
#include "DavoVuvuLevel.h"
#include "LevelList.h"
#include "RollerFace.h"
#include "Splat.h"
#include <Radaz.Animations/RadazAnimator.h>
#include <engine/animation/Tween.h>
#include <engine/audio/AudioClip.h>

namespace RadazTrovapark::DavoVuvu
{

// The ball: it slides until the floor ends. It stretches and squashes from the side that it goes to.
class DavoVuvuPlayerController : public Component
{
public:
	static constexpr const char* BALL_IDLE_ANIM = "Idle";

	Event<glm::ivec2> OnMoveStart; // which way
	Event<> OnMoveDone, OnCantMove;
	Event<> OnHardWall; // after a long slide

	void Initialize();
	void UpdateLevel(const DavoVuvuLevel& level, const Color& color, float scaleRatio);
	void StartMove(glm::ivec2 direction);
	bool IsMoving() const { return m_IsMoving; }
	Radaz::Animations::RadazAnimator& Animator() const { return *m_PlayerAnimator; }

protected:
	void OnFrame() override;

private:
	void LookRound();
	bool CanMove(glm::ivec2 direction) const;
	void SetTargetPosition(glm::ivec2 direction);
	SceneObject& AnchorOf(glm::ivec2 direction) const;
	void PutUnder(SceneObject& anchor);
	void Refuse(glm::ivec2 direction);
	void Stop();

	Ref<Radaz::Animations::RadazAnimator> m_PlayerAnimator; // on what is seen of the ball
	Ref<SceneObject> m_TopAnchor, m_LeftAnchor, m_RightAnchor, m_BottomAnchor;
	Ref<SceneObject> m_Trail; // drawn as for a run to the right
	Ref<Radaz::Sprites::RadazSprite> m_TrailPaint;
	Ref<Splat> m_Splat;
	Ref<RollerFace> m_Face;
	Ref<AudioClip> m_MoveSfx, m_WallSfx, m_HardWallSfx;

	float m_SpeedRatio = 1; // slower where the tiles are smaller
	glm::vec3 m_InitialScale{1}, m_InitialPlayerScale{1}, m_InitialPlayerLocalPosition{0};
	bool m_IsMoving = false;
	glm::vec3 m_TargetPosition{0};
	glm::ivec2 m_LastMoveDirection{0};
	int m_CellsToGo = 0; // of the whole slide
	Ref<Radaz::Sprites::Tilemap> m_Tilemap;

	FIELDS(m_PlayerAnimator, m_TopAnchor, m_LeftAnchor, m_RightAnchor, m_BottomAnchor, m_Trail, m_TrailPaint, m_Splat, m_Face, m_MoveSfx, m_WallSfx, m_HardWallSfx)
};

}
