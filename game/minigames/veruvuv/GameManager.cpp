/*
 * Keeps a round going as a chain from landing to landing: the ball's Landed event calls
 * BallLanded, which judges the offset, scores, lays more path, adjusts the tempo and sends the
 * ball off again. Miss and HitNote break that chain, and SetContinueGame prepares the same round
 * to go on. Records have running numbers, counted by m_Created and m_Landings, which PlatformAt
 * folds into a ring of reused objects. The score picks the rule for both new records and colours.
 */
#include "GameManager.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/AnyOf.h>
#include <engine/core/GlobalRandom.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(GameManager)

using Radaz::Audio::AudioManager;

namespace
{

constexpr int StartPathLength = 5;   // records that lie straight ahead, after the one on which he stands
constexpr int PlatformsAhead = 10;
// After landing 20, record 30 takes slot 30 % 13 = 4, which record 17 held until then. Fewer slots
// would take away records that are still seen behind him.
constexpr int PlatformsInUse = PlatformsAhead + 3; // the one below him, and two that are still seen behind him
constexpr float colorBlendingTime = 0.5f, pathMovingTime = 0.5f;

constexpr float HalfWidth = 1.5f;    // of a record, where he comes down
constexpr float Foothold = 0.2f;     // that he finds beside it
constexpr float NearMiss = 1.3f;     // from there on he nearly falls
constexpr float CenterRadius = 0.6f; // of the label in the middle
constexpr float LongStreak = 6;      // points of a hit after which the crowd cheers loudest, and sings

constexpr float HeadphonesTime = 0.5f; // until the sour note has got his
constexpr float HappySize = 1.8f;

constexpr glm::vec3 TextOffset{1.6f, 0.4f, 2}; // ahead, or it would leave the picture before it has faded
constexpr glm::vec3 RecordTop{0, -0.1f, 0};

}

void GameManager::OnWake()
{
	for (int i = 0; i < PlatformsInUse; ++i) m_Platforms.emplace_back(Copy(*m_GroundPrefab, &Owner()));
	m_Player->Landed.Add(this, &GameManager::BallLanded);
}

// ---- the round

void GameManager::ResetGame()
{
	StopGame();
	m_Created = m_Landings = m_PointsSinceColor = 0;
	m_Bonus = 1;
	m_ColoredFor = nullptr;
	// Only 11 of the 13 are placed below; the other two would still stand where the last round
	// left them.
	for (const auto& platform : m_Platforms) platform->Owner().SetActive(false);
	// Places numbers 0 to 5; with five more by rule, m_Created becomes 11. Each later landing
	// restores that lead of PlatformsAhead + 1 over m_Landings.
	for (; m_Created <= StartPathLength; ++m_Created) PlatformAt(m_Created).Place(NextPlace(0), ePlatformShape::CIRCLE);
	for (int i = StartPathLength; i < PlatformsAhead; ++i) CreatePath();
	UpdateColor(0);
	m_Player->Prepare();
	m_CamControl->JumpToStart();
	m_Concert->Begin();
}

void GameManager::PlayGame()
{
	m_SpeedLines->Play();
	m_CamControl->Follow(&m_Player->Owner());
	m_Tempo->Start();
	m_Player->Hop(m_Tempo->SecondsPerBeat(), "Hop");
}

void GameManager::StopGame()
{
	// Drops the delayed StartRound of SetContinueGame too, which would otherwise begin a round
	// already stopped.
	Tweens::Kill(this);
	m_SpeedLines->Stop();
	m_CamControl->Follow(nullptr);
	m_Player->Stop();
}

void GameManager::SetContinueGame()
{
	m_View->StopRound();
	// A miss has raised m_Landings but returned before CreatePath, so one record is lacking; a
	// note touched in the air leaves none lacking. Counting with i ends the loop even when no rule
	// is found.
	for (int i = m_Created; i <= m_Landings + PlatformsAhead; ++i) CreatePath(); // a lost hop has made none
	for (const auto& platform : m_Platforms) platform->MoveToCenter(pathMovingTime);
	// Prepare puts him at x 0, so the records must slide there before the round starts.
	m_Player->Prepare(PlatformAt(m_Landings).Owner().Position().z);
	m_CamControl->Follow(&m_Player->Owner());
	Tween::Delay(this, pathMovingTime + 0.1f, [this] { m_View->StartRound(); });
}

void GameManager::EndGame()
{
	m_Tempo->Stop();
	m_View->EndRun();
}

// ---- the path

const MovingPlatformConfig* GameManager::CurrentRule() const
{
	const int score = m_View->CurrentScore();
	// The first match wins, so a last segment hides whatever follows it. From 10 to 20, a score of
	// 19 fits and 20 does not.
	for (const auto& rule : VeruVuvConfig::Values().MovingPlatforms) if (rule.IsLastSegment || (score >= rule.MinScore && score < rule.MaxScore)) return &rule;
	return nullptr;
}

glm::vec3 GameManager::NextPlace(float x) const { return {x, 0, PathController::PATH_SPACE * float(m_Created)}; }

void GameManager::CreatePath()
{
	const MovingPlatformConfig* rule = CurrentRule();
	if (!rule) return;
	PathController& platform = PlatformAt(m_Created);
	const float amount = GlobalRandom::Range(rule->MinMovingAmount, rule->MaxMovingAmount);
	const bool isMoving = GlobalRandom::Value() <= rule->MovingFrequency;
	platform.Place(NextPlace(isMoving ? 0 : GlobalRandom::Value() > 0.5f ? -amount : amount), rule->Shape);
	if (isMoving)
	{
		const float speed = GlobalRandom::Range(rule->MinMovingSpeed, rule->MaxMovingSpeed);
		const auto& curves = rule->LerpType;
		platform.Move(amount, speed, curves.empty() ? Ease::Linear : AnyOf(curves));
	}
	// Comes after Move, because PutNotes asks IsMoving. Both draws must succeed: with 0.2 and 0.5,
	// about 0.8 * 0.5 = 0.4 of the records get notes.
	if (GlobalRandom::Value() > rule->CoinFrequency && GlobalRandom::Value() <= rule->ObstacleFrequency) PutNotes(platform);
	++m_Created;
}

void GameManager::PutNotes(PathController& platform)
{
	const bool isOne = platform.IsMoving() || GlobalRandom::Value() > 0.5f;
	const bool isLeft = GlobalRandom::Value() <= 0.5f;
	platform.PutNotes(!isOne || isLeft, !isOne || !isLeft);
}

// ---- landings

void GameManager::OnPhysicsStep()
{
	if (!m_View->IsRunning()) return;
	const glm::vec3 ball = m_Player->Owner().Position();
	for (int number : {m_Landings, m_Landings + 1})
	{
		if (Mood* note = PlatformAt(number).NoteTouchedBy(ball)) return HitNote(*note);
	}
}

void GameManager::OnFrame()
{
	if (m_View->IsRunning()) m_Tempo->Compare(m_Player->SecondsUntilLanding());
	m_Concert->Watch(m_Player->Owner().Position(), m_CamControl->Owner().Position().x);
	for (const auto& platform : m_Platforms) platform->Swell(m_Concert->Thump());
}

void GameManager::BallLanded()
{
	// Counted first, so that PlatformAt(m_Landings) is the record under him, in Miss as well.
	++m_Landings;
	PathController& platform = PlatformAt(m_Landings);
	const glm::vec3 ball = m_Player->Owner().Position();
	const float offset = platform.OffsetOf(ball), distance = std::abs(offset);
	// On a record at x 2, a ball at 2.5 hits the centre, one at 3.4 is a near miss, and one at 3.8
	// is lost, being 1.8 away.
	if (distance > HalfWidth + Foothold) return Miss(offset > 0 ? 1.f : -1.f);
	if (Mood* note = platform.NoteTouchedBy(ball)) return HitNote(*note);

	const bool hitsCenter = distance <= CenterRadius, isNearMiss = distance > NearMiss;
	ScoreLanding(platform, hitsCenter);
	if (isNearMiss)
	{
		platform.Tip(offset > 0 ? 1.f : -1.f);
		AudioManager::Instance().PlaySFX("veruvuv/beat_near");
		m_Concert->Gasp();
	}
	// After the scoring, so the new record obeys the rule for the score just reached.
	CreatePath();
	if (m_Tempo->FollowScore(m_View->CurrentScore()))
	{
		AudioManager::Instance().PlaySFX("veruvuv/beat_faster");
		m_Concert->Celebrate();
		m_Concert->SetBeat(m_Tempo->SecondsPerBeat());
	}
	m_Tempo->KeepPlaying();
	m_Player->Hop(m_Tempo->SecondsOfHop(), hitsCenter ? "Perfect" : isNearMiss ? "Near" : "Hop");
}

void GameManager::ScoreLanding(PathController& platform, bool hitsCenter)
{
	// Centre hits in a row are worth 2, 3, 4 and so on; the fifth reaches LongStreak.
	m_Bonus = hitsCenter ? m_Bonus + 1 : 1;
	m_View->AddScore(m_Bonus);
	platform.ShowLanding(hitsCenter);
	UpdateColor(m_Bonus);
	if (!hitsCenter) return AudioManager::Instance().PlaySFX("veruvuv/beat_land");

	const glm::vec3 place = platform.Owner().Position() + RecordTop;
	const float toNext = NextPlatform().Owner().Position().x - place.x, toSecond = PlatformAt(m_Landings + 2).Owner().Position().x - place.x;
	// If the next two lie 2 to the left and 1 to the right, the sum is -1 and the text goes right.
	const float side = toNext + toSecond < 0 ? 1.f : -1.f; // the next records stay in sight
	m_BonusTexts[size_t(m_Landings) % m_BonusTexts.size()]->SetScoreAndMoveUp(m_Bonus, place + TextOffset * glm::vec3(side, 1, 1));
	m_ColorSplash->At(place);
	m_Concert->Cheer(float(m_Bonus) / LongStreak);
	const auto& sounds = float(m_Bonus) < LongStreak ? m_HitCenterSounds : m_SungCenterSounds;
	if (!sounds.empty()) AudioManager::Instance().PlaySFX(sounds[size_t(m_Landings) % sounds.size()]);
	Vibrate(Impact::LIGHT);
}

void GameManager::Miss(float side)
{
	AudioManager::Instance().PlaySFX("veruvuv/beat_fall");
	EndGame();
	PlatformAt(m_Landings).Yawn();
	m_Player->FallDown(side);
	m_Shoe->At(m_Player->Owner().Position());
	m_Concert->Gasp();
	m_Concert->ThrowCaps();
}

void GameManager::HitNote(Mood& note)
{
	AudioManager::Instance().PlaySFX("veruvuv/beat_sour");
	Vibrate(Outcome::ERROR);
	EndGame();
	m_Player->Burst();
	m_Burp->At(m_Player->Owner().Position());
	m_Concert->Gasp();
	m_Concert->ThrowCaps();
	Tween::Delay(&note, HeadphonesTime, {&note, [&note]
	{
		note.Show("happy");
		Tween::Scale(&note.Owner(), HappySize, HeadphonesTime).Ease(Ease::OutBack);
	}});
}

// ---- colours

void GameManager::UpdateColor(int points)
{
	const MovingPlatformConfig* rule = CurrentRule();
	if (!rule) return;
	const bool isNew = std::exchange(m_ColoredFor, rule) != rule;
	if (isNew && (m_Landings == 0 || !rule->IsLastSegment)) return ShowColor(rule->ColorIndex, m_Landings > 0 ? colorBlendingTime : 0);
	if (isNew) m_PointsSinceColor = 0;
	m_PointsSinceColor += points;
	// Here MaxScore is how many points a colour lasts, not a bound on the score: with 20, a sum of
	// 20 keeps it and 21 changes it.
	if (rule->IsLastSegment && m_PointsSinceColor > rule->MaxScore)
		ShowColor(GlobalRandom::Other(m_Color, int(m_PathColors.size())), colorBlendingTime);
}

void GameManager::ShowColor(int index, float seconds)
{
	// Needs at least one path colour, or the upper bound falls below the lower, and a ball colour
	// for each.
	m_Color = std::clamp(index, 0, int(m_PathColors.size()) - 1); // a document may ask for more than there are
	m_PointsSinceColor = 0;
	const Color& path = m_PathColors[size_t(m_Color)];
	const Color& ball = m_BallColors[size_t(m_Color)];
	Tweens::Kill(m_PathMaterial);
	Tweens::Kill(m_Player);
	if (seconds <= 0)
	{
		m_PathMaterial->SetColor(path);
		return PaintBall(ball);
	}
	Tween::Color(m_PathMaterial, path, seconds);
	Tween::Run(m_Player, m_BallColor, ball, seconds, [this](const Color& color) { PaintBall(color); });
	AudioManager::Instance().PlaySFX("veruvuv/beat_colour");
}

void GameManager::PaintBall(const Color& color)
{
	// Remembered at each step, so a blend that cuts another short starts from the colour now
	// shown.
	m_BallColor = color;
	m_Player->SetColor(color);
}

}
