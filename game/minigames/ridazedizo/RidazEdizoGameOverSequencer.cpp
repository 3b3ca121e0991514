/*
 * Shows the finished picture as a wall of its cubes before the camera, with a backdrop and a small
 * drawing for the game-over screen. Initialize must come first: it notes a place for each placed
 * cube, and payoff, hops and drop all aim by that list. After an unlock sequence OnSequenceDone
 * starts the idle timer, and each round of hops starts it again. The reload stops it, drops the
 * cubes, empties the list and has the view lay the next picture.
 */
#include "RidazEdizoView.h"
#include <engine/animation/Tween.h>
#include <glm/gtc/matrix_transform.hpp>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoGameOverSequencer)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr float GatheringTime = 0.4f, FlightDelayPerRow = 0.025f, TimeAfterFlight = 0.4f; // seconds
constexpr float HopHeight = 1.5f;                                             // towards the camera
constexpr float DropTime = 0.5f, DropDelayPerRow = 0.01f, DropHeight = 25;
constexpr float ShowerHeight = 1.5f;
constexpr float SmallPicture = 250; // units of the screen

}

void RidazEdizoGameOverSequencer::OnWake() { m_IdleTimer.OnDone.Add(this, &RidazEdizoGameOverSequencer::HopByColumns); }

void RidazEdizoGameOverSequencer::OnFrame()
{
	GameOverSequencer::OnFrame();
	m_IdleTimer.Update();
}

void RidazEdizoGameOverSequencer::Initialize(RidazEdizoPixelGenerator& picture, Camera& camera, RidazEdizoView& view)
{
	GameOverSequencer::Initialize();
	m_View = &view;
	m_Picture = &picture;
	m_RidazEdizoCam = &camera;
	const SceneObject& eye = camera.Owner();
	const glm::vec3 right = eye.Right() * CUBE_SIZE, up = eye.Up() * CUBE_SIZE;
	const float middle = float(TEXTURE_DIMENSIONS - 1) / 2;
	// The place of cell (0, 0), chosen so that the middle of the grid lies straight ahead but for
	// the vertical offset. With 5 cells a side middle would be 2: cell 0 is two cubes left and
	// down, cell 2 in the centre.
	const glm::vec3 origin = eye.Position() + eye.Forward() * IMAGE_DIST_FROM_CAM + eye.Up() * IMAGE_VERT_OFFSET - (right + up) * middle;
	for (const auto* catcher : picture.GetAllCatchers())
	{
		const glm::ivec2 pixel = catcher->Position();
		if (auto* cube = catcher->GetPlacedCube()) m_CubePositionData.push_back({&cube->Owner(), origin + right * float(pixel.x) + up * float(pixel.y), pixel.y, pixel.x});
	}
	DrawSmallPicture();
}

void RidazEdizoGameOverSequencer::DrawSmallPicture()
{
	const auto& pixels = m_Picture->GetAllCatchers();
	glm::ivec2 least(TEXTURE_DIMENSIONS), most(0);
	for (const auto* pixel : pixels)
	{
		least = glm::min(least, pixel->Position());
		most = glm::max(most, pixel->Position());
	}
	// Columns 3 to 6 give a middle of 4.5 and a size of 4, hence the + 1. The longer side is
	// scaled to SmallPicture, so a small motif is drawn as large as a big one.
	const glm::vec2 middle = glm::vec2(least + most) / 2.f, size(most - least + 1);
	const glm::mat4 small = glm::scale(glm::mat4(1), glm::vec3(SmallPicture / (std::max(size.x, size.y) * DRAWN_CELL)));
	std::vector<SpriteCrowd::One> drawn;
	for (auto pixel = pixels.rbegin(); pixel != pixels.rend(); ++pixel) // the farthest row first, as it lay on the floor
	{
		const glm::mat4 placed = glm::translate(small, glm::vec3((glm::vec2((*pixel)->Position()) - middle) * DRAWN_CELL, 0));
		for (const size_t sprite : {0, 1}) drawn.push_back({sprite, placed, sprite == 0 ? (*pixel)->BlockColor() : Color::White});
	}
	m_SmallPicture->Show(drawn);
}

void RidazEdizoGameOverSequencer::OnDestroy()
{
	if (!m_GameOverSequenceRoot) return;
	m_GameOverSequenceRoot->SetActive(false);
	// The next sequencer takes the alpha it finds as the full one. After a fade to 0 it would
	// multiply 0, and its backdrop would stay invisible.
	ShowBackdrop(1); // as the next one shall find it
}

void RidazEdizoGameOverSequencer::PlayPayoffSequence()
{
	if (m_CubePositionData.empty()) return GameOverSequencer::PlayPayoffSequence();
	const SceneObject& eye = m_RidazEdizoCam->Owner();
	m_Picture->Pixels().ShowInFrontOf(eye.Position() + eye.Forward() * (IMAGE_DIST_FROM_CAM - 1));
	const glm::vec3 facesCamera = AnglesFromRotation(eye.Rotation() * RotationFromAngles({-90, 0, 0}));
	float last = 0;
	for (const auto& each : m_CubePositionData) Tweens::Kill(each.Cube, true); // before there are so many that it takes long
	for (const auto& each : m_CubePositionData)
	{
		// Row 10 leaves after 0.25 s and arrives at 0.65 s. Were it the last row, the sequence
		// would be done at 1.05 s.
		const float delay = float(each.RowIndex) * FlightDelayPerRow;
		Tween::Move(each.Cube, each.Position, GatheringTime).Ease(Ease::OutBack).After(delay);
		Tween::Turn(each.Cube, facesCamera, GatheringTime).After(delay);
		last = std::max(last, delay + GatheringTime);
	}
	Tween::Delay(this, UI_SHOW_DELAY, [this] { OnShowGameOverUI(); });
	Tween::Delay(this, last + TimeAfterFlight, [this] { OnSequenceDone(); });
}

void RidazEdizoGameOverSequencer::OnShowGameOverUI()
{
	GameOverSequencer::OnShowGameOverUI();
	const SceneObject& eye = m_RidazEdizoCam->Owner();
	m_GameOverSequenceRoot->SetPosition(eye.Position() + eye.Forward() * BG_DIST_FROM_CAM + eye.Up() * BG_VERT_OFFSET);
	m_GameOverSequenceRoot->SetRotation(eye.Rotation());
	m_GameOverSequenceRoot->SetActive(true);
	m_Shower->At(m_GameOverSequenceRoot->Position() + eye.Up() * ShowerHeight);
	// The alphas must be noted before ShowBackdrop(0) overwrites them, for later fades are
	// measured by them.
	for (auto* sprite : m_GameOverSequenceRoot->GetAllBelow<RadazSprite>()) m_Backdrop.emplace_back(sprite, sprite->Alpha());
	ShowBackdrop(0);
	Tween::Run(this, 0.f, 1.f, BACKGROUND_ANIMATION_LENGTH, [this](float strength) { ShowBackdrop(strength); });
}

// Strength multiplies each sprite's own alpha: one of 0.5 shows at 0.25 when strength is 0.5.
// Sprites that are gone are skipped.
void RidazEdizoGameOverSequencer::ShowBackdrop(float strength) { for (const auto& [sprite, alpha] : m_Backdrop) if (sprite) sprite->SetAlpha(alpha * strength); }

// ---- while it is looked at

void RidazEdizoGameOverSequencer::PlayUnlockSkinSequence()
{
	m_StartOnSequenceDone = true;
	GameOverSequencer::PlayUnlockSkinSequence();
}

void RidazEdizoGameOverSequencer::OnSequenceDone()
{
	// Payoff and reload end here too, so the flag is taken back as it is read: one unlock sequence
	// starts the idle time once.
	if (std::exchange(m_StartOnSequenceDone, false)) StartIdle();
	GameOverSequencer::OnSequenceDone();
}

void RidazEdizoGameOverSequencer::HopByColumns()
{
	float last = 0;
	for (const auto& each : m_CubePositionData)
	{
		const float delay = float(each.ColumnIndex) * IDLE_DELAY_PER_ROW;
		// Two YoYo loops are one way out and one back, so a cube ends at its place in the wall.
		// Column 10 starts at 0.5 s and is back at 1.3 s; if it is the last, the next round begins
		// at 4.3 s.
		Tween::Move(each.Cube, each.Position + each.Cube->Up() * HopHeight, IDLE_ANIMATION_LENGTH).Ease(Ease::InOutQuad).After(delay).Loops(2, LoopMode::YoYo);
		last = std::max(last, delay + 2 * IDLE_ANIMATION_LENGTH);
	}
	m_IdleTimer.Start(last + IDLE_DELAY);
}

void RidazEdizoGameOverSequencer::StopIdle()
{
	m_IdleTimer.Stop();
	for (const auto& each : m_CubePositionData) Tweens::Kill(each.Cube, true);
}

// ---- before the next picture

void RidazEdizoGameOverSequencer::PlayReloadSequence()
{
	// Otherwise the timer could start hops that pull against the drop.
	StopIdle();
	const glm::vec3 down = m_RidazEdizoCam->Owner().Up() * -DropHeight;
	float last = 0;
	for (const auto& each : m_CubePositionData)
	{
		const float delay = float(each.RowIndex) * DropDelayPerRow;
		Tween::Move(each.Cube, each.Position + down, DropTime).Ease(Ease::InOutQuad).After(delay);
		last = std::max(last, delay + DropTime);
	}
	Tween::Delay(this, last, [this] { Reload(); });
}

void RidazEdizoGameOverSequencer::Reload()
{
	m_CubePositionData.clear(); // the next picture takes them
	m_View->Reload();
	// The view has already laid the next picture when the backdrop begins to fade, and the
	// sequence counts as done only after the fade.
	Tween::Run(this, 1.f, 0.f, BACKGROUND_ANIMATION_LENGTH, [this](float strength) { ShowBackdrop(strength); }).OnComplete(this, &RidazEdizoGameOverSequencer::OnSequenceDone);
}

}
