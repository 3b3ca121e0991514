/*
 * Runs a puzzle from the first touch to the finished figure. LoadNextPuzzle deals the level's
 * pieces into the pots; a touch brings one into m_Hand, and its end lays it on the board or sends
 * it back. m_LiesOn keeps the cells of each laid piece and must agree with what the board has
 * counted, so both change together. m_CurrentPuzzlePiece is null while the hand is empty, and
 * m_Current keeps the index of the last piece held. Initialize has to come first, as it makes the
 * generator and the pieces.
 */
#include "TangramGameController.h"
#include "Tones.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Time.h>
#include <game/frame/cameras/TouchPlace.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::Tangram
{

REGISTER(TangramGameController)

using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;

namespace
{

constexpr float UNCHOSEN_PIECE_SCALE = 0.5f;
constexpr float PUZZLE_PIECE_PUNCH_SCALE_TIME = 0.5f;
constexpr glm::vec3 PIECES_PLACEMENT_PUNCHSCALE{-0.1f, -0.1f, 0};
constexpr float WaitingReach = 72;       // round the middle of a piece that waits
constexpr float FingerReach = 44;        // and of one on the board
constexpr float HintsAgainAfter = 2.5f;
constexpr float HintOpacity = 0.65f;
constexpr int HighestDebugLevel = 9999;
constexpr float LightSpeed = 1100;       // units a second, over a complete figure

}

void TangramGameController::Initialize(Callback<> onPuzzleComplete)
{
	BeginTouching({.Priority = Radaz::TouchInput::TouchPriority::Interface6, .HandleMultipleTouch = true}); // a thumb may rest on the picture
	Owner().Add<TuningMenu>()->Offer(TangramConfig::Document());
	m_TangramGenerator.emplace(TangramConfig::Values());
	m_OnPuzzleComplete = std::move(onPuzzleComplete);
	m_Sneeze->OnBlow.Add(this, [this](glm::vec2 mouth) { ShakeLaidPieces(mouth, 8); });
	m_CurrentLevel = std::max(1, SaveManager::Instance().Load(SAVE_KEY_CURRENT_LEVEL, 1));
	// Made once, one for each pot, and used again in every level; so a figure can't have more
	// pieces than there are pots.
	for (const auto& pot : m_PieceAnchors) m_PuzzlePieces.push_back(Copy(*m_PuzzlePiecePrefab, &pot->Slot()));
	m_LiesOn.resize(m_PuzzlePieces.size());
	LoadNextPuzzle();
}

void TangramGameController::LoadNextPuzzle()
{
	const auto figure = m_TangramGenerator->GenerateLevel(m_CurrentLevel);
	const auto tones = TonesOf(m_CurrentLevel, figure);
	m_PieceCount = figure.size();
	m_CurrentPuzzlePiece = nullptr;
	m_Puzzle->UpdatePuzzle(figure);
	FigureShelf::Figures earlier;
	// Earlier figures aren't kept but generated again, at most 5: level 8 needs 3 to 7, level 1
	// none. They are the player's own only as long as a level's number gives the same figure each
	// time.
	for (int level = std::max(1, m_CurrentLevel - FigureShelf::Most); level < m_CurrentLevel; ++level) earlier.push_back(m_TangramGenerator->GenerateLevel(level));
	for (const auto& shelf : m_Shelves) shelf->Show(earlier, m_CurrentLevel);
	m_ScoreUI->UpdateLevel(m_CurrentLevel);
	m_Room->LightFor(m_CurrentLevel);
	for (size_t i = 0; i < m_PuzzlePieces.size(); ++i)
	{
		TangramPuzzlePiece& piece = *m_PuzzlePieces[i];
		m_LiesOn[i] = {};
		// Pots beyond the figure's pieces count as empty, so their lodgers are up; all this
		// happens without sounds.
		m_PieceAnchors[i]->SetIsTaken(i < m_PieceCount, false);
		piece.GoTo(m_PieceAnchors[i]->Slot(), glm::vec3(0), UNCHOSEN_PIECE_SCALE, 0, Ease::Linear);
		piece.SetIsFlat(false);
		// All are switched off first, so pieces that a smaller figure doesn't need stay hidden.
		piece.Owner().SetActive(false);
		if (i < m_PieceCount) piece.Show(figure[i], tones[i]);
	}
	m_Everybody->Watch(*m_Hand);
	HideHint();
	// A level can be loaded in the middle of a sneeze, which would otherwise go on to shake the
	// new pieces.
	m_Sneeze->CalmDown();
}

void TangramGameController::DebugLoadPuzzle(int level)
{
	m_CurrentLevel = std::clamp(level, 1, HighestDebugLevel);
	LoadNextPuzzle();
}

void TangramGameController::SetIsPlaying(bool isPlaying)
{
	// Set before ResetPiece, which reads it: when play stops, the held piece goes back without a
	// sneeze and no new hint is started.
	m_IsPlaying = isPlaying;
	if (!isPlaying && m_CurrentPuzzlePiece) ResetPiece();
	HideHint();
	HintAfter(0.4f);
	if (!isPlaying) return;
	for (const auto& shelf : m_Shelves) shelf->LetNewestHop();
	// One after another: the fourth piece hops 0.21 seconds after the first.
	for (size_t i = 0; i < m_PieceCount; ++i) m_PuzzlePieces[i]->Hop({0, 40}, float(i) * 0.07f);
}

// In the first level a hand carries a piece to its place, which glows, until the player has laid one.
void TangramGameController::HintAfter(float seconds)
{
	const bool hasLaidOne = std::ranges::any_of(m_LiesOn, [](const auto& cells) { return cells.has_value(); });
	// The delay hangs on m_Hint, so that HideHint can cancel a hint that hasn't come yet.
	if (m_CurrentLevel == 1 && m_IsPlaying && !hasLaidOne) Tween::Delay(m_Hint, seconds, {this, &TangramGameController::ShowHint});
}

void TangramGameController::ShowHint()
{
	const TangramPuzzlePiece& piece = *m_PuzzlePieces[0];
	// Not moved at all, because the piece's cells already lie where the figure has them.
	m_Puzzle->ShowLanding(piece, glm::ivec2(0));
	const auto& [type, angle, cells] = piece.Solution();
	m_HintPiece->SetCurrentSprite(TangramPuzzlePiece::SpriteName(type, std::to_string(angle)));
	m_HintPiece->SetColor(piece.Tint().WithAlpha(HintOpacity));
	m_HintPiece->Owner().SetLocalAngles({0, 0, float(angle)});
	m_HintPiece->Owner().SetLocalPosition({LiftedBy, 1});
	m_HintPiece->Owner().SetLocalScale(m_Puzzle->Owner().WorldScale());
	// The hint's piece is LiftedBy away from its hand, as under a real finger, so the hand's goal
	// lies that much short of the place.
	m_Hint->Show(piece.SeenAt(), glm::vec2(m_Puzzle->Figure().ToWorld(m_Puzzle->PlaceOf(piece.Cells()))) - LiftedBy);
}

void TangramGameController::HideHint()
{
	Tweens::Kill(m_Hint);
	m_Hint->Leave();
	m_Puzzle->HideLanding();
}

void TangramGameController::OnFrame()
{
	if (!m_CurrentPuzzlePiece) return;
	const auto landing = m_Puzzle->FindLanding(*m_CurrentPuzzlePiece);
	// The rest runs only when the landing changes, and not for each frame over the same squares.
	if (landing == m_Landing) return;
	m_Puzzle->ShowLanding(*m_CurrentPuzzlePiece, landing);
	// Heard when a piece finds a place after having none; sliding from one place straight to
	// another is silent.
	if (!m_Landing) AudioManager::Instance().PlaySFX(m_PieceFitsSfx);
	m_Landing = landing;
}

// ---- fingers ----

// A piece on the board is touched where it covers a square, or else close by: half a square is small for a finger.
int TangramGameController::FindPiece(glm::vec2 finger) const
{
	int nearest = -1;
	float least = 1e9f;
	for (size_t i = 0; i < m_PieceCount; ++i)
	{
		const bool isCovered = m_LiesOn[i] && m_Puzzle->Covers(*m_LiesOn[i], finger);
		const float distance = isCovered ? 0 : glm::distance(m_PuzzlePieces[i]->SeenAt(), finger);
		// Must beat both the nearest so far and its own reach: at 60 units a waiting piece still
		// counts, a laid one doesn't. A covered square has distance 0 and so wins over any piece
		// that is merely close.
		if (distance >= std::min(least, m_LiesOn[i] ? FingerReach : WaitingReach)) continue;
		nearest = int(i);
		least = distance;
	}
	return nearest;
}

bool TangramGameController::OnTouchBegan(const TouchEvent& touch)
{
	// With one piece in the hand other fingers get none, as m_Current has room for a single index.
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
	HideHint();
	// Chosen before the cells are taken out below, while m_LiesOn still tells where the piece
	// comes from.
	AudioManager::Instance().PlaySFX(m_LiesOn[index] ? m_PieceRemovedSfx : m_PieceUpSfx);
	if (m_LiesOn[index])
	{
		// Frees the squares on the board and in m_LiesOn in one step. LookAfterFriend comes after
		// it, as the friend may fall asleep or lose an arm without this piece.
		m_Puzzle->Squares().Remove(*std::exchange(m_LiesOn[index], std::nullopt));
		LookAfterFriend();
	}
	m_PieceAnchors[index]->SetIsTaken(false);
	m_CurrentPuzzlePiece->SetIsFlat(false);
	// The hand goes to the piece, not to the finger, so that a piece touched at its edge doesn't
	// jump sideways; from then on the hand moves only by what the finger moves.
	m_Hand->SetPosition({m_CurrentPuzzlePiece->SeenAt() + LiftedBy, m_Hand->Position().z});
	m_CurrentPuzzlePiece->GoTo(*m_Hand, glm::vec3(0), m_Puzzle->Owner().WorldScale().x, 0.15f, Ease::OutBack);
	m_Puzzle->WhoWakesUp().ReachFor(m_Hand);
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
	// The finger may have moved since the last frame, so the hand catches up and the landing is
	// looked for anew instead of taking m_Landing.
	OnTouchMoved(touch);
	const auto landing = m_Puzzle->FindLanding(*m_CurrentPuzzlePiece);
	if (landing) PlacePiece(Moved(m_CurrentPuzzlePiece->Cells(), *landing));
	else ResetPiece();
}

void TangramGameController::PlacePiece(const PieceCells& cells)
{
	// Empties the hand at once, so that OnFrame shows no more landings for this piece.
	TangramPuzzlePiece& piece = *std::exchange(m_CurrentPuzzlePiece, nullptr);
	m_LiesOn[m_Current] = cells;
	m_Puzzle->HideLanding();
	piece.GoTo(m_Puzzle->Figure(), m_Puzzle->PlaceOf(cells), 1, 0.08f, Ease::OutQuad);
	piece.SetIsFlat(true);
	AudioManager::Instance().PlaySFX(m_PiecePlacedSfx);
	m_LandingBurst->At({glm::vec2(piece.Owner().Position()), m_LandingBurst->Owner().Position().z});
	// The piece itself is left out, as it is still on its way to its place.
	ShakeLaidPieces(glm::vec2(piece.Owner().Position()), 3, &piece);
	m_Puzzle->WhoWakesUp().ReachFor(nullptr);
	// LookAfterFriend needs the answer, and also m_LiesOn, which was set above.
	const bool isComplete = m_Puzzle->Squares().Place(cells);
	LookAfterFriend(isComplete);
	// Complete has its own, stronger vibration, so the punch and the light one are left out.
	if (isComplete) return Complete();
	Tween::PunchScale(&piece.Owner(), PIECES_PLACEMENT_PUNCHSCALE, PUZZLE_PIECE_PUNCH_SCALE_TIME);
	Vibrate(Impact::LIGHT);
}

// It opens its eyes when there are pieces below them, and has arms where it has shoulders.
void TangramGameController::LookAfterFriend(bool isComplete)
{
	Friend& who = m_Puzzle->WhoWakesUp();
	// Both eyes need a piece below them; a complete figure is awake in any case.
	const bool isAwake = isComplete || (LaidAt(who.Eye(-1)) && LaidAt(who.Eye(1)));
	// Asked before SetIsAwake changes the answer, so the sound comes only at the moment of waking.
	if (isAwake && !who.IsAwake()) AudioManager::Instance().PlaySFX(m_WakesSfx);
	who.SetIsAwake(isAwake);
	for (const int side : {-1, 1})
	{
		const TangramPuzzlePiece* sleeve = LaidAt(who.Shoulder(side));
		// At the end both arms are needed to cheer, so a shoulder with no piece below it borrows
		// the colour of the first piece.
		if (!sleeve && isComplete) sleeve = m_PuzzlePieces[0];
		if (isAwake && sleeve) who.ArmAt(side).Grow(sleeve->Tint());
		else who.ArmAt(side).Vanish();
	}
}

const TangramPuzzlePiece* TangramGameController::LaidAt(glm::vec2 place) const
{
	for (size_t i = 0; i < m_PieceCount; ++i) if (m_LiesOn[i] && m_Puzzle->Covers(*m_LiesOn[i], place)) return m_PuzzlePieces[i];
	return nullptr;
}

void TangramGameController::ShakeLaidPieces(glm::vec2 from, float by, const TangramPuzzlePiece* but)
{
	for (size_t i = 0; i < m_PieceCount; ++i)
	{
		const glm::vec2 way = glm::vec2(m_PuzzlePieces[i]->Owner().Position()) - from;
		// Pushes each piece straight away from the point, by the same length wherever it lies:
		// with by at 8, a way of (30, 40) gives (4.8, 6.4). The least length of 1 avoids dividing
		// by zero for a piece right at the point.
		if (m_LiesOn[i] && m_PuzzlePieces[i] != but) m_PuzzlePieces[i]->Hop(way * (by / std::max(glm::length(way), 1.f)));
	}
}

void TangramGameController::ResetPiece()
{
	TangramPuzzlePiece& piece = *std::exchange(m_CurrentPuzzlePiece, nullptr);
	m_Puzzle->HideLanding();
	m_Puzzle->WhoWakesUp().ReachFor(nullptr);
	// Only a piece let go over the board during play tickles; one dropped elsewhere goes straight
	// home.
	const bool tickles = m_IsPlaying && m_Puzzle->IsOnBoard(piece.SeenAt());
	// The piece hangs where it was let go until the sneeze comes; flight, sound and tumbling all
	// wait the same 0.55 seconds.
	const float wait = tickles ? Sneeze::ComesAfter : 0;
	m_PieceAnchors[m_Current]->SetIsTaken(true);
	piece.GoTo(m_PieceAnchors[m_Current]->Slot(), glm::vec3(0), UNCHOSEN_PIECE_SCALE, 0.35f, Ease::OutBack, wait);
	AudioManager::Instance().PlaySFX(m_PieceBackSfx, wait);
	HintAfter(HintsAgainAfter);
	if (!tickles) return;
	piece.Tumble(wait, 0.35f);
	m_Sneeze->Tickle(piece.SeenAt());
}

void TangramGameController::Complete()
{
	// From here on OnTouchBegan turns touches away, so the finished figure can't be taken apart.
	m_IsPlaying = false;
	// Comes before the happy faces, because it sets everyone back to awake.
	m_Sneeze->CalmDown();
	m_Everybody->Watch(m_Puzzle->WhoWakesUp().Owner());
	m_Everybody->Show("happy");
	m_Puzzle->WhoWakesUp().Cheer();
	const glm::vec2 last(m_PuzzlePieces[m_Current]->Owner().Position());
	// The light spreads from the piece laid last: one 550 units away lights up after half a
	// second.
	for (size_t i = 0; i < m_PieceCount; ++i) m_PuzzlePieces[i]->LightUp(glm::distance(last, glm::vec2(m_PuzzlePieces[i]->Owner().Position())) / LightSpeed);
	Vibrate(Outcome::SUCCESS);
	// The next level is saved right away, so leaving during the celebration loses nothing.
	SaveManager::Instance().Save(SAVE_KEY_CURRENT_LEVEL, m_CurrentLevel + 1);
	HighScoreManager::Instance().Save(eGames::DIZO_DODEDOZE, float(m_CurrentLevel)); // the wheel shows how far the player is
	m_OnPuzzleComplete();
	// Raised only after the callback, which thus still sees the finished level; a LoadNextPuzzle
	// called from within it would load the same level again.
	++m_CurrentLevel;
}

}
