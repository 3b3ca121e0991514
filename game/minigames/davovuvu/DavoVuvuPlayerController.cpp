/*
 * Slides the ball in a straight line to the last floor cell before a gap. StartMove checks the
 * way, sets the target and announces the move; OnFrame carries the owner there; Stop plays the
 * impact and announces the end. What is seen of the ball is a separate object, hung under one of
 * four anchors, so that scaling an anchor stretches or squashes it from that side. Initialize must
 * run once before UpdateLevel, which works from the sizes kept there.
 */
#include "DavoVuvuPlayerController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuPlayerController)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float SQUISH_VALUE = 0.75f, SQUISH_TIME = 0.3f;
constexpr int Wobbles = 3;
constexpr float STRETCH_VALUE = 1.15f, STRETCH_TIME = 0.15f;
constexpr float TrailTime = 0.1f;
constexpr int LongRun = 3; // cells: from here on the wall is hit hard

}

void DavoVuvuPlayerController::Initialize()
{
	// Kept before any level scales the ball: each level multiplies this first scale, so the ratios
	// don't pile up.
	m_InitialScale = Owner().LocalScale();
	m_InitialPlayerScale = m_PlayerAnimator->Owner().LocalScale();
	m_InitialPlayerLocalPosition = m_PlayerAnimator->Owner().LocalPosition();
	m_Trail->SetLocalScale(0);
}

void DavoVuvuPlayerController::UpdateLevel(const DavoVuvuLevel& level, const Color& color, float scaleRatio)
{
	m_Tilemap = &level.FloorTilemap();
	Owner().SetLocalScale(m_InitialScale * glm::vec3(scaleRatio, scaleRatio, 1));
	// Tilemap and position must be set before LookRound, which asks both where the ball can go.
	Owner().SetPosition({glm::vec2(m_Tilemap->PlaceOf(level.StartPosition())), Owner().Position().z});
	if (scaleRatio < 1) m_SpeedRatio = scaleRatio;
	m_LastMoveDirection = {0, 0};
	m_TrailPaint->SetColor(color);
	m_Splat->TakeColor(color);
	m_Face->TakeColor(color);
	LookRound();
	m_PlayerAnimator->Play(BALL_IDLE_ANIM, {.WrapMode = Radaz::Animations::WrapMode::Loop});
	PutUnder(*m_BottomAnchor);
}

void DavoVuvuPlayerController::StartMove(glm::ivec2 direction)
{
	// After a slide the ball already touches the wall on that side, so the same direction again is
	// turned down without a shake of the head. A new level sets it to zero, and then each way can
	// be tried.
	if (m_IsMoving || direction == m_LastMoveDirection) return OnCantMove();
	if (!CanMove(direction)) return Refuse(direction);
	m_LastMoveDirection = direction;
	m_IsMoving = true;
	SetTargetPosition(direction);
	PutUnder(AnchorOf(direction));
	Tween::Scale(&AnchorOf(direction), direction.x != 0 ? Axis::X : Axis::Y, STRETCH_VALUE, STRETCH_TIME);
	Tweens::Kill(m_Trail.Get());
	// Right gives 0 degrees, up 90, left 180 and down -90.
	m_Trail->SetLocalAngles({0, 0, glm::degrees(std::atan2(float(direction.y), float(direction.x)))});
	Tween::Scale(m_Trail, 1, TrailTime);
	m_Face->Run(direction);
	AudioManager::Instance().PlaySFX(m_MoveSfx);
	OnMoveStart(direction);
}

void DavoVuvuPlayerController::LookRound()
{
	std::vector<glm::ivec2> ways;
	for (const glm::ivec2 way : {glm::ivec2(1, 0), glm::ivec2(0, 1), glm::ivec2(-1, 0), glm::ivec2(0, -1)}) if (CanMove(way)) ways.push_back(way);
	m_Face->LookRound(std::move(ways));
}

bool DavoVuvuPlayerController::CanMove(glm::ivec2 direction) const { return m_Tilemap->HasTile(m_Tilemap->CellAt(Owner().Position()) + direction); }

void DavoVuvuPlayerController::SetTargetPosition(glm::ivec2 direction)
{
	glm::ivec2 cell = m_Tilemap->CellAt(Owner().Position());
	// On a row with floor from x = 0 to 4, a ball at 0 that goes right ends at 4 with m_CellsToGo
	// at 4. Stop judges the impact by this count.
	for (m_CellsToGo = 0; m_Tilemap->HasTile(cell + direction); ++m_CellsToGo) cell += direction;
	m_TargetPosition = {glm::vec2(m_Tilemap->PlaceOf(cell)), Owner().Position().z};
}

SceneObject& DavoVuvuPlayerController::AnchorOf(glm::ivec2 direction) const
{
	if (direction.x != 0) return direction.x < 0 ? *m_LeftAnchor : *m_RightAnchor;
	return direction.y < 0 ? *m_BottomAnchor : *m_TopAnchor;
}

// The ball stays where it is seen.
void DavoVuvuPlayerController::PutUnder(SceneObject& anchor)
{
	Tweens::Kill(&anchor);
	// The offset below fits only an anchor at scale 1, so a stretch or wobble that is still
	// running has to end first.
	anchor.SetLocalScale(1);
	SceneObject& ball = m_PlayerAnimator->Owner();
	ball.SetParent(&anchor, Keep::Local);
	ball.SetLocalScale(m_InitialPlayerScale);
	ball.SetLocalPosition(m_InitialPlayerLocalPosition - anchor.LocalPosition());
}

// There is no floor that way: he shakes his head.
void DavoVuvuPlayerController::Refuse(glm::ivec2 direction)
{
	SceneObject& ball = m_PlayerAnimator->Owner();
	if (!Tweens::Any(&ball))
	{
		Tween::PunchTurn(&ball, {0, 0, 12}, 0.4f, 4);
		// A factor above 1 goes beyond the anchor: with the anchor 50 units from the middle, the
		// bump is at 95.
		m_Face->Bump(direction, glm::mix(Owner().Position(), AnchorOf(direction).Position(), 1.9f)); // beside the ball, which is larger than its tile
	}
	OnCantMove();
}

void DavoVuvuPlayerController::OnFrame()
{
	if (!m_IsMoving) return;
	const glm::vec3 way = m_TargetPosition - Owner().Position();
	const float left = glm::length(way), step = DavoVuvuConfigs::Values().BallSpeed * m_SpeedRatio * Time::Frame();
	// Moves by a share of the way: with 100 left and a step of 25, a quarter of it. When the step
	// reaches the target the ball is put exactly there, which also keeps a way of length 0 out of
	// the division.
	if (left > step) return Owner().Move(way * (step / left));
	Owner().SetPosition(m_TargetPosition);
	Stop();
}

void DavoVuvuPlayerController::Stop()
{
	// Cleared before OnMoveDone, whose listeners may ask IsMoving or start the next slide.
	m_IsMoving = false;
	m_PlayerAnimator->Play(BALL_IDLE_ANIM, {.WrapMode = Radaz::Animations::WrapMode::Loop});
	Tweens::Kill(m_Trail.Get());
	Tween::Scale(m_Trail, 0, TrailTime);
	SceneObject& anchor = AnchorOf(m_LastMoveDirection);
	Tweens::Kill(&anchor);
	anchor.SetLocalScale(1);
	// The absolute value makes left and right squash alike: both give -0.75 along x and leave y as
	// it is.
	Tween::PunchScale(&anchor, glm::vec3(glm::abs(m_LastMoveDirection), 0) * -SQUISH_VALUE, SQUISH_TIME, Wobbles, 0.4f);
	m_Face->Stop(m_LastMoveDirection);
	LookRound();
	AudioManager::Instance().StopSFX(m_MoveSfx);
	const bool isHard = m_CellsToGo >= LongRun;
	m_Splat->At(anchor.Position(), m_LastMoveDirection, Owner().LocalScale().x * (isHard ? 0.85f : 0.6f));
	AudioManager::Instance().PlaySFX(isHard ? m_HardWallSfx : m_WallSfx);
	if (isHard) OnHardWall();
	OnMoveDone();
}

}
