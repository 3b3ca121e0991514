/*
 * Runs a round of the jelly's ride, from the reset to the end of the run. Each physics step adds
 * points, moves the player along the level and checks whether it is wide enough for the rails;
 * landmarks come back through OnReached, which sends gates, bridges, jumps and finish lines to
 * their handlers. m_State decides what a step does: a fatal gate leads to Die, a narrow jelly on a
 * bridge to OnPlayerFell, and both end in GoToGameOver. The delayed calls belong to this view, so
 * StopRound can cancel them all at once.
 */
#include "DidadAvuroView.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>
#include <game/frame/cameras/SeenPlace.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/motion/IrisGate.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroView)

using Radaz::Audio::AudioManager;

namespace
{

constexpr int Lessons = 3;
// The hint for a bridge comes later than the one for a gate, at 5 units instead of 20.
constexpr float HintFrom = 20, BridgeHintFrom = 5; // units before the gate, and the planks before the rails
constexpr int KnowsBridges = 500; // who has once made so many points
constexpr glm::vec2 BesideJelly{170, 0}, HintWay{0, 190};

constexpr float PASSIVE_SCORE_FREQUENCY = 0.33f;
constexpr int PASSIVE_SCORE = 3, LEVEL_PASSED_SCORE = 50;
constexpr float PraiseChance = 0.15f;
constexpr glm::vec3 GainBeside{2.2f, 1.4f, 1}; // the jelly, where it hides nothing

const Color Lit{1.3f, 1.3f, 1.3f, 1};

constexpr float GRAVITY_FORCE = -9.8f;
constexpr float GAMEOVER_DELAY = 2;
constexpr float FallingSpeed = 0.5f; // of the usual one; and of that backwards, from the bridge's far end
constexpr float FallsToBalls = 0.3f; // seconds; it goes down among them

constexpr float RailsApart = 1.9f; // who is narrower falls between them
constexpr float PancakeTime = 0.55f;
constexpr float LastHeartAside = 0.6f; // towards the middle: the camera comes close
constexpr float NearMiss = 0.04f;   // units between jelly and mouth

}

void DidadAvuroView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(DidadAvuroConfig::Document());
	m_Random = Radaz::SeededRandom::Root::GetRandomInstance(*this);
	// ResetRound dereferences m_Random, so there has to be one before it is called.
	if (!m_Random) m_Random = std::make_shared<Radaz::SeededRandom::Random>(1); // the scene was opened without the app's start
	m_LevelController->Reached.Add(this, &DidadAvuroView::OnReached);
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void DidadAvuroView::ResetRound()
{
	TrovaparkView::ResetRound();
	const DidadAvuroConfigData& config = DidadAvuroConfig::Values();
	m_State = State::RIDING;
	m_CurrentLevel = 1;
	m_SpeedPart = 1;
	m_DeathTimeline->Owner().SetActive(false);
	m_HeartLostFeedback->Owner().SetActive(false);
	ShowRails(false);
	// With DeathOnHitGate there are no hearts to lose, and OnGateHit ends the run without them.
	m_Lives->Init(config.DeathOnHitGate ? 0 : config.NumberOfLives);
	m_LevelController->Init(*m_Random);
	m_PlayerController->Init();
	m_CameraController->Init();
	m_Bystanders->Init();
}

void DidadAvuroView::StartRound()
{
	TrovaparkView::StartRound();
	m_UntilPassiveScore = PASSIVE_SCORE_FREQUENCY;
	m_Lessons = IsBeginner() ? Lessons : 0;
	m_IsNewToBridges = HighScoreManager::Instance().LoadAllTimeHighScore(eGames::DIVUZOV) < KnowsBridges;
	m_PlayerController->SetStretchable(true);
	m_ShapePreview->SetShown(true);
	m_Lives->Show();
	m_CameraController->StartMoving();
}

void DidadAvuroView::StopRound()
{
	// When falling or out, the run is lost but EndRun may still be waiting in a delay, which the
	// Kill below cancels.
	if (m_State != State::RIDING) KeepBest(CurrentScore()); // who goes home before the end has still made these points
	TrovaparkView::StopRound();
	Tweens::Kill(this);
	ShowPull(Pull::NONE);
	m_PlayerController->SetStretchable(false);
	m_ShapePreview->SetShown(false);
	m_Lives->Leave();
}

// ---- on the way

float DidadAvuroView::CurrentSpeed() const
{
	const DidadAvuroConfigData& config = DidadAvuroConfig::Values();
	// Level 1 rides at the base speed; with an increase of 0.1, level 4 rides at 1.3 times that.
	// The limit works upwards only, so a negative m_SpeedPart can turn the movement round.
	return std::min(config.PlayerMaxSpeed, config.BasePlayerSpeed * m_SpeedPart * (1 + config.SpeedIncreasePerLevel * float(m_CurrentLevel - 1)));
}

void DidadAvuroView::OnPhysicsStep()
{
	if (!IsRunning()) return;
	AddPassiveScore();
	if (m_State == State::FALLING) Fall();
	if (m_State != State::RIDING) return;
	ShowPull(MissingPull());
	m_LevelController->MovePlayer(Time::PhysicsStep() * CurrentSpeed());
	// Comes after the move, so that a bridge reached in this step already counts.
	CheckForFall();
}

// Who is new to the game sees a hand that pulls, as long as the jelly doesn't fit through the first gates or onto the first bridge.
DidadAvuroView::Pull DidadAvuroView::MissingPull() const
{
	const glm::vec2 size = m_PlayerController->Size();
	// The bridge goes before the gates: whoever is too narrow for the rails has to pull down,
	// which makes the jelly wider.
	if (m_IsNewToBridges && size.x < RailsApart && m_LevelController->HasBridgeWithin(BridgeHintFrom)) return Pull::DOWN;
	const DidadAvuroGate* gate = m_Lessons > 0 ? m_LevelController->NextGate() : nullptr;
	if (!gate || gate->Owner().Position().z - m_PlayerController->Owner().Position().z > HintFrom || gate->LetsPass(size)) return Pull::NONE;
	// The current size doesn't fit. If the tallest shape would, the hand pulls up, otherwise down.
	return gate->LetsPass(m_PlayerController->Visuals().SizeAt(0)) ? Pull::UP : Pull::DOWN;
}

void DidadAvuroView::ShowPull(Pull pull)
{
	// Called in each step while riding, but the hand is only started or sent away when the wanted
	// pull changes; otherwise its movement would begin anew all the time.
	if (std::exchange(m_ShownPull, pull) == pull) return;
	if (pull == Pull::NONE) return m_Hint->Leave();
	const glm::vec2 from = SeenPlace(m_PlayerController->Owner().Position() + glm::vec3(0, 1, 0)) + BesideJelly;
	m_Hint->Show(from, pull == Pull::UP ? from + HintWay : from - HintWay);
}

void DidadAvuroView::AddPassiveScore()
{
	m_UntilPassiveScore -= Time::PhysicsStep();
	if (m_UntilPassiveScore > 0) return;
	// Adding instead of setting carries the overshoot on: at -0.01 the next wait is 0.32 s, so the
	// average stays at 3 points in 0.33 s.
	m_UntilPassiveScore += PASSIVE_SCORE_FREQUENCY;
	AddScore(PASSIVE_SCORE);
}

void DidadAvuroView::OnReached(DidadAvuroLandmark& landmark)
{
	// Turns the fall round at the far end: a part of 0.5 becomes -0.25, so the jelly drifts back
	// at a quarter of the usual speed.
	if (m_State == State::FALLING && landmark.Kind() == eLandmark::BRIDGE_END) m_SpeedPart *= -FallingSpeed;
	if (m_State != State::RIDING) return;
	// Gates answer in their own way, by OnGatePassed or OnGateHit, once it is known whether the
	// jelly fits.
	if (landmark.Kind() != eLandmark::GATE) landmark.Answer();
	switch (landmark.Kind())
	{
		case eLandmark::GATE: return OnGateReached(dynamic_cast<DidadAvuroGate&>(landmark));
		case eLandmark::DOOR: return landmark.Need<IrisGate>().Open();
		case eLandmark::FINISH_LINE: return OnLevelPassed(landmark);
		case eLandmark::BRIDGE_START: ShowRails(true); return AudioManager::Instance().PlaySFX("QZJ_DidadAvuro_Rail");
		// Whoever has crossed one bridge gets no more hints for bridges in this round.
		case eLandmark::BRIDGE_END: m_IsNewToBridges = false; return ShowRails(false);
		case eLandmark::JUMP_START: m_PlayerController->Visuals().SetOffGround(true); return AudioManager::Instance().PlaySFX("QZJ_DidadAvuro_Jump");
		case eLandmark::JUMP_END: Land(); return AudioManager::Instance().PlaySFX("QZJ_DidadAvuro_Land");
		case eLandmark::LIGHT: return Vibrate(Impact::LIGHT);
	}
}

void DidadAvuroView::Land()
{
	m_PlayerController->Visuals().SetOffGround(false);
	m_PlayerController->Visuals().Wobble(5);
}

void DidadAvuroView::OnLevelPassed(DidadAvuroLandmark& finish)
{
	// CurrentSpeed reads the level, so the ride gets faster from here on until the maximum is
	// reached.
	++m_CurrentLevel;
	const glm::vec3 place = finish.Owner().Position();
	m_LevelGain->At(place + GainBeside, LEVEL_PASSED_SCORE);
	m_Confetti->At(place);
	LightUpTrack();
	m_Bystanders->Cheer();
	m_PlayerController->Visuals().Feel("glad", 0.8f);
}

void DidadAvuroView::LightUpTrack()
{
	// A fade still running from the finish before would go on changing the colour.
	Tweens::Kill(m_TrackMaterial);
	m_TrackMaterial->SetColor(Lit);
	Tween::Color(m_TrackMaterial, Color::White, 0.6f);
}

// ---- gates

void DidadAvuroView::OnGateReached(DidadAvuroGate& gate)
{
	// Counts gates passed and hit alike. It may go below 0, as MissingPull only asks whether it is
	// above.
	--m_Lessons;
	if (gate.LetsPass(m_PlayerController->Size())) OnGatePassed(gate);
	else OnGateHit(gate);
}

void DidadAvuroView::OnGatePassed(DidadAvuroGate& gate)
{
	gate.OnGatePassed();
	m_GateGain->At(gate.Owner().Position() + GainBeside, DidadAvuroConfig::Values().PointsPerGates);
	if (Whims().Value() < PraiseChance) m_Praise->PulseText();
	// The tighter of the two directions decides: with 0.5 to spare in width but 0.03 in height it
	// was close.
	const glm::vec2 room = gate.Mouth() - m_PlayerController->Size();
	m_PlayerController->Visuals().Feel(std::min(room.x, room.y) < NearMiss ? "phew" : "glad", 0.5f);
}

void DidadAvuroView::OnGateHit(DidadAvuroGate& gate)
{
	// Read before Lose, to tell the loss of the last heart from a round that began with none. With
	// 3 hearts the third hit is fatal; with none from the start, only DeathOnHitGate makes a hit
	// fatal.
	const bool hasLives = m_Lives->Left() > 0;
	m_Lives->Lose();
	const bool isFatal = DidadAvuroConfig::Values().DeathOnHitGate || (hasLives && m_Lives->Left() == 0);
	gate.OnGateHit(isFatal);
	AudioManager::Instance().PlaySFX("QZJ_DidadAvuro_Hit");
	m_Bystanders->Cringe();
	m_Drops->At(m_PlayerController->Owner().Position() + glm::vec3(0, 1, -0.6f));
	if (hasLives)
	{
		m_HeartLostFeedback->Owner().SetLocalPosition({isFatal ? LastHeartAside : 0, 0, 0});
		m_HeartLostFeedback->Owner().SetActive(true);
		m_HeartLostFeedback->Play();
		m_PlayerController->Visuals().PlayDamageColorAnimation();
	}
	if (isFatal) return Die();
	Vibrate(Outcome::ERROR);
	m_PlayerController->Visuals().FlattenFor(PancakeTime);
}

// It sticks to the gate, and slides down like a tear.
void DidadAvuroView::Die()
{
	// Leaving RIDING stops the movement and the hints from the next step on.
	m_State = State::OUT;
	m_PlayerController->SetStretchable(false);
	m_ShapePreview->SetShown(false);
	m_PlayerController->Visuals().Flatten();
	m_CameraController->ComeClose();
	m_DeathTimeline->Owner().SetActive(true);
	// The timeline may have played in an earlier round, so it is wound back first.
	m_DeathTimeline->SetTime(0);
	m_DeathTimeline->Play();
	GoToGameOver(m_DeathTimeline->Duration());
}

// The state has to have left RIDING before this, or the next physics step could bring the hint
// back.
void DidadAvuroView::GoToGameOver(float after)
{
	ShowPull(Pull::NONE);
	Tween::Delay(this, after, [this]
	{
		Vibrate(Outcome::ERROR);
		EndRun();
	});
}

// ---- bridges

void DidadAvuroView::ShowRails(bool isOnBridge)
{
	m_IsOnBridge = isOnBridge;
	m_RailSparks->SetActive(isOnBridge);
	// Riding on rails counts as off the ground too, so shadow and trail are hidden there.
	m_PlayerController->Visuals().SetOffGround(isOnBridge);
}

void DidadAvuroView::CheckForFall() { if (m_IsOnBridge && m_PlayerController->Size().x < RailsApart) OnPlayerFell(); }

void DidadAvuroView::OnPlayerFell()
{
	m_State = State::FALLING;
	m_FallTime = 0;
	m_SpeedPart = FallingSpeed;
	m_RailSparks->SetActive(false);
	m_PlayerController->SetStretchable(false);
	m_ShapePreview->SetShown(false);
	m_PlayerController->Visuals().Feel("startled");
	m_PlayerController->Visuals().SetFlapping(true);
	m_CameraController->OnPlayerFell();
	m_Bystanders->Cringe();
	AudioManager::Instance().PlaySFX("QZJ_DidadAvuro_FallFail");
	// The place is read when the delay ends, because the jelly keeps moving and has sunk about
	// 0.88 units by then.
	Tween::Delay(this, FallsToBalls, [this] { m_PoolBalls->At(m_PlayerController->Visuals().Owner().Position() + glm::vec3(0, 0.8f, -0.5f)); });
	GoToGameOver(GAMEOVER_DELAY);
}

void DidadAvuroView::Fall()
{
	m_FallTime += Time::PhysicsStep();
	// The height is worked out from the whole time of the fall and not added up: -0.88 units after
	// 0.3 s, -9.8 after one second.
	m_PlayerController->SetHeight(GRAVITY_FORCE * m_FallTime * m_FallTime);
	m_PlayerController->Owner().Move({0, 0, CurrentSpeed() * Time::PhysicsStep()});
	// The player is moved here directly and not by MovePlayer, so the level has to be asked for
	// landmarks; the end of the bridge is needed to turn the fall round.
	m_LevelController->TellWhatIsReached();
}

}
