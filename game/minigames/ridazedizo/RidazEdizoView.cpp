/*
 * Ties the parts of the game together: it loads the level, starts and stops the magnet with the
 * round, and answers to groups of cubes and to the finished picture. OnViewLoaded adds the
 * handlers before it loads the first level. A finished level goes to a sequencer, which calls
 * Reload when the old cubes have dropped, and that leads back to the start screen.
 */
#include "RidazEdizoView.h"
#include "RidazEdizoAudioPlayer.h"
#include <engine/core/PhysicsStep.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/benchmark/Benchmark.h>
#include <game/frame/cameras/OwnCamera.h>
#include <game/frame/cameras/SeenPlace.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoView)

namespace
{

constexpr int BigGroup = 8;
constexpr float LongStep = 0.04f; // seconds, for devices that hardly manage so many cubes

}

void RidazEdizoView::OnViewLoaded(const SharedParameters& parameters)
{
	LevelGameView::OnViewLoaded(parameters);
	m_GameCamera->Need<OwnCamera>().SetTag(CAMERA_TAG);
	m_Gravity = Physics3D::ClaimGravity({0, -GRAVITY_MODIFIER, 0});
	if (Benchmarking::Benchmark::IsLowEnd()) m_PhysicsStep = ClaimPhysicsStep(LongStep);
	Owner().Add<TuningMenu>()->Offer(RidazEdizoConfig::Document());
	m_PixelGenerator->OnGroupPlaced.Add(this, &RidazEdizoView::OnGroupPlaced);
	m_LevelProgressTracker->OnLevelCompleted.Add(this, &RidazEdizoView::OnLevelCompleted);
	m_OutOfBounds->OnCubesLost.Add(m_Studio.Get(), &Studio::Duck);
	m_Studio->Watch(m_Scoop->Owner());
	m_GlobalProgressHandler->Initialize();
	Initialize();
	GoToStartGameView(Parameters::Make());
}

void RidazEdizoView::Initialize()
{
	// The level must be laid first, for the tracker counts the cells that wait at that moment.
	m_PixelGenerator->LoadLevel(m_GlobalProgressHandler->LoadCurrentLevelTexture(), LevelToPlay());
	m_LevelProgressTracker->InitializeCatchers(m_PixelGenerator->GetActiveCatchers());
}

void RidazEdizoView::ResetRound()
{
	m_Scoop->Rest();
	m_MagnetFace->Rest();
	m_Studio->Rest();
	m_GlobalProgressHandler->Initialize();
	Initialize();
}

void RidazEdizoView::Reload()
{
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void RidazEdizoView::StartRound()
{
	m_LevelProgressTracker->OnGameStart();
	m_Scoop->SetIsPlaying(true);
	if (IsBeginner()) ShowHint();
}

void RidazEdizoView::StopRound()
{
	m_Scoop->SetIsPlaying(false);
	HideHint();
}

// From the cubes that sleep next to the magnet into the middle of the picture.
void RidazEdizoView::ShowHint()
{
	const glm::vec3 magnet = m_Scoop->Owner().Position();
	const auto distance = [&](const RidazEdizoCube* cube) { return glm::distance(cube->Owner().Position(), magnet); };
	const auto& cubes = m_CubeSpawner->LooseCubes();
	// Needs at least one loose cube, as the result is dereferenced at once.
	const auto* nearest = *std::min_element(cubes.begin(), cubes.end(), [&](const auto* a, const auto* b) { return distance(a) < distance(b); });
	m_Hint->Show(SeenPlace(nearest->Owner().Position()), SeenPlace(m_PixelGenerator->Owner().Position()));
}

void RidazEdizoView::OnGroupPlaced(int count)
{
	HideHint();
	if (count <= BigGroup) return;
	// A group of 8 brings no cheer, 9 give a strength of 0.3, 15 give 0.5, and from 30 on it stays
	// at 1.
	const float strength = std::min(float(count) / 30, 1.f);
	m_Studio->Cheer(strength);
	m_PixelGenerator->Pixels().Hop(strength);
}

void RidazEdizoView::OnLevelCompleted()
{
	StopRound();
	Vibrate(Outcome::SUCCESS);
	m_MagnetFace->BeGlad();
	m_Studio->Cheer(1);
	auto* sequencer = Copy(*m_GameOverSequencer, &Owner());
	// Must come while the cubes still lie in their cells, because it notes where each belongs in
	// the wall.
	sequencer->Initialize(*m_PixelGenerator, *m_GameCamera, *this);
	RidazEdizoAudioPlayer::OnLevelComplete();
	// Read before IncrementLevel, after which LevelToPlay already names the next level; EndLevel
	// is to get the one just finished.
	const int level = LevelToPlay();
	m_GlobalProgressHandler->IncrementLevel();
	EndLevel(level, true, sequencer);
}

}
