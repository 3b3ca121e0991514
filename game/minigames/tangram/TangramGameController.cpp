#include "TangramGameController.h"
#include "Tones.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::Tangram
{

REGISTER(TangramGameController)

using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;
using Radaz::TouchInput::TouchEvent;

namespace
{

constexpr float UNCHOSEN_PIECE_SCALE = 0.5f;
constexpr float PUZZLE_PIECE_PUNCH_SCALE_TIME = 0.5f;
constexpr glm::vec3 PIECES_PLACEMENT_PUNCHSCALE{-0.1f, -0.1f, 0};
constexpr glm::vec2 LiftedBy{0, 100};    // so that the finger doesn't hide it
constexpr float WaitingReach = 72;       // round the middle of a piece that waits
constexpr float FloatAfter = 0.9f, FloatSpeed = 700; // units a second, gained in each second
constexpr float LooksFor = 0.4f;         // at a piece that doesn't fit

glm::vec2 PlaceOf(const TouchEvent& touch) { return Radaz::Cameras::CameraManager::Instance().MainCamera()->PlaceAt(touch.Position); }

}

void TangramGameController::Initialize(Callback<> onPuzzleComplete)
{
	m_TouchComponent = std::make_unique<Radaz::TouchInput::Components::TouchableComponent>(*this, true);
	m_TouchComponent->RegisterTouchComponent(Radaz::TouchInput::TouchPriority::Interface6);
	const Ref<TangramConfig> config = TangramConfig::Create<TangramConfig>();
	config->Load();
	m_TangramGenerator.emplace(config->Data());
	m_OnPuzzleComplete = std::move(onPuzzleComplete);
	m_CurrentLevel = std::max(1, SaveManager::Instance().Load(SAVE_KEY_CURRENT_LEVEL, 1));
	for (const auto& pot : m_PieceAnchors) m_PuzzlePieces.push_back(Copy(*m_PuzzlePiecePrefab, &pot->Slot()));
	m_LiesOn.resize(m_PuzzlePieces.size());
	LoadNextPuzzle();
}

void TangramGameController::LoadNextPuzzle()
{
	const auto figure = m_TangramGenerator->GenerateLevel(m_CurrentLevel);
	m_PieceCount = std::min(figure.size(), m_PuzzlePieces.size());
	m_IsAwake = m_MovePuzzle = false;
	m_PuzzleMoveSpeed = 0;
	m_CurrentPuzzlePiece = nullptr;
	Tweens::Kill(&m_Puzzle->Figure()); // the last one may still be on its way up
	m_Puzzle->UpdatePuzzle(figure);
	m_Shelf->Show(*m_TangramGenerator, m_CurrentLevel);
	m_ScoreUI->UpdateLevel(m_CurrentLevel);
	ShowFace("asleep");
	for (size_t i = 0; i < m_PuzzlePieces.size(); ++i)
	{
		TangramPuzzlePiece& piece = *m_PuzzlePieces[i];
		m_LiesOn[i] = {};
		m_PieceAnchors[i]->SetIsTaken(i < m_PieceCount);
		piece.GoTo(m_PieceAnchors[i]->Slot(), glm::vec3(0), UNCHOSEN_PIECE_SCALE, 0, Ease::Linear);
		piece.SetIsFlat(false);
		piece.Owner().SetActive(false);
		if (i < m_PieceCount) piece.Show(figure[i], ToneOf(m_CurrentLevel, i));
	}
}

void TangramGameController::SetIsPlaying(bool isPlaying)
{
	m_IsPlaying = isPlaying;
	if (!isPlaying && m_CurrentPuzzlePiece) ResetPiece();
}

void TangramGameController::OnFrame()
{
	if (m_CurrentPuzzlePiece)
	{
		const auto landing = m_Puzzle->FindLanding(*m_CurrentPuzzlePiece);
		if (landing != m_Landing)
		{
			m_Puzzle->ShowLanding(*m_CurrentPuzzlePiece, landing);
			if (!m_Landing) AudioManager::Instance().PlaySFX(m_PieceFitsSfx);
			m_Landing = landing;
		}
	}
	if (!m_MovePuzzle) return;
	m_PuzzleMoveSpeed += FloatSpeed * Time::Frame();
	m_Puzzle->Figure().Move({0, m_PuzzleMoveSpeed * Time::Frame(), 0});
}

// ---- fingers ----

int TangramGameController::FindPiece(glm::vec2 finger) const
{
	int nearest = -1;
	float least = 1e9f;
	for (size_t i = 0; i < m_PieceCount; ++i)
	{
		const float distance = glm::distance(m_PuzzlePieces[i]->SeenAt(), finger);
		const bool isTouched = m_LiesOn[i] ? m_Puzzle->Covers(*m_LiesOn[i], finger) : distance < WaitingReach;
		if (!isTouched || distance >= least) continue;
		nearest = int(i);
		least = distance;
	}
	return nearest;
}

bool TangramGameController::OnTouchBegan(const TouchEvent& touch)
{
	if (!m_IsPlaying || m_CurrentPuzzlePiece) return false;
	m_LastTouchPosition = PlaceOf(touch);
	const int piece = FindPiece(m_LastTouchPosition);
	if (piece < 0) return false;
	PickUp(size_t(piece));
	return true;
}

void TangramGameController::PickUp(size_t index)
{
	m_Current = index;
	m_CurrentPuzzlePiece = m_PuzzlePieces[index];
	m_Landing = {};
	AudioManager::Instance().PlaySFX(m_LiesOn[index] ? m_PieceRemovedSfx : m_PieceUpSfx);
	if (m_LiesOn[index]) m_Puzzle->Squares().Remove(*std::exchange(m_LiesOn[index], std::nullopt));
	m_PieceAnchors[index]->SetIsTaken(false);
	m_CurrentPuzzlePiece->SetIsFlat(false);
	m_Hand->SetPosition({m_CurrentPuzzlePiece->SeenAt() + LiftedBy, m_Hand->Position().z});
	m_CurrentPuzzlePiece->GoTo(*m_Hand, glm::vec3(0), m_Puzzle->Owner().WorldScale().x, 0.15f, Ease::OutBack);
}

void TangramGameController::OnTouchMoved(const TouchEvent& touch)
{
	const glm::vec2 place = PlaceOf(touch);
	if (m_CurrentPuzzlePiece) m_Hand->Move({place - m_LastTouchPosition, 0});
	m_LastTouchPosition = place;
}

void TangramGameController::OnTouchEnded(const TouchEvent& touch)
{
	if (!m_CurrentPuzzlePiece) return;
	OnTouchMoved(touch);
	const auto landing = m_Puzzle->FindLanding(*m_CurrentPuzzlePiece);
	if (landing) PlacePiece(Moved(m_CurrentPuzzlePiece->Cells(), *landing));
	else ResetPiece();
}

void TangramGameController::PlacePiece(const PieceCells& cells)
{
	TangramPuzzlePiece& piece = *std::exchange(m_CurrentPuzzlePiece, nullptr);
	m_LiesOn[m_Current] = cells;
	m_Puzzle->ShowLanding(piece, {});
	piece.GoTo(m_Puzzle->Figure(), m_Puzzle->PlaceOf(cells), 1, 0.08f, Ease::OutQuad);
	piece.SetIsFlat(true);
	AudioManager::Instance().PlaySFX(m_PiecePlacedSfx);
	m_LandingBurst->At({glm::vec2(piece.Owner().Position()), m_LandingBurst->Owner().Position().z});
	const bool wasAwake = m_IsAwake;
	const bool isComplete = m_Puzzle->Squares().Place(cells);
	m_IsAwake = m_Puzzle->IsFaceLaid();
	if (isComplete) return Complete();
	ShowFace(m_IsAwake ? "awake" : "asleep");
	if (m_IsAwake && !wasAwake) AudioManager::Instance().PlaySFX(m_WakesSfx);
	Tween::PunchScale(&piece.Owner(), PIECES_PLACEMENT_PUNCHSCALE, PUZZLE_PIECE_PUNCH_SCALE_TIME);
	HapticFeedbackGenerator::Instance().GenerateImpactHapticFeedback(HapticFeedbackGenerator::eImpactHapticFeedbackType::LIGHT);
}

// Dropped beside its place, it stays there for a moment, to the figure's surprise.
void TangramGameController::ResetPiece()
{
	TangramPuzzlePiece& piece = *std::exchange(m_CurrentPuzzlePiece, nullptr);
	m_Puzzle->ShowLanding(piece, {});
	m_IsAwake = m_Puzzle->IsFaceLaid();
	ShowFace(m_IsAwake ? "awake" : "asleep");
	const bool surprises = m_IsPlaying && m_Puzzle->IsOnBoard(piece.SeenAt());
	if (surprises)
	{
		m_Friend->Show("huh", LooksFor * 2);
		AudioManager::Instance().PlaySFX(m_HuhSfx);
	}
	AudioManager::Instance().PlaySFX(m_PieceBackSfx, surprises ? LooksFor : 0.f);
	m_PieceAnchors[m_Current]->SetIsTaken(true);
	piece.GoTo(m_PieceAnchors[m_Current]->Slot(), glm::vec3(0), UNCHOSEN_PIECE_SCALE, 0.35f, Ease::OutBack, surprises ? LooksFor : 0);
}

void TangramGameController::Complete()
{
	m_IsPlaying = false;
	ShowFace("happy");
	m_PayoffBurst->At(m_PayoffBurst->Owner().Position());
	Tween::PunchMove(&m_Puzzle->Figure(), {0, 26, 0}, FloatAfter, 3, 0.2f).OnComplete(this, [this] { m_MovePuzzle = true; });
	AudioManager::Instance().PlaySFX(m_PayoffSfx);
	Tween::Delay(&m_Puzzle->Figure(), FloatAfter / 2, {this, [this]
	{
		m_Puzzle->ShowBalloons();
		AudioManager::Instance().PlaySFX(m_BalloonsSfx);
	}});
	HapticFeedbackGenerator::Instance().GenerateNotificationHapticFeedback(HapticFeedbackGenerator::eNotificationHapticFeedbackType::SUCCESS);
	SaveManager::Instance().Save(SAVE_KEY_CURRENT_LEVEL, m_CurrentLevel + 1);
	SaveManager::Instance().Save();
	m_OnPuzzleComplete();
	++m_CurrentLevel;
}

}
