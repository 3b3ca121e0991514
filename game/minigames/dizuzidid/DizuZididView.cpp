/*
 * Leads a round of the hoop game and carries events between its parts. A tap moves the hoop, a
 * catch goes from the hoop to the fruit controller, and that one's own event comes back here for
 * points, time and effects. In each physics step the fruits learn the remaining time before the
 * clock itself steps. At the end everything is stopped first; then either the fall is played or
 * the hoop flies on for a moment, and both ways lead to the same game-over callback.
 */
#include "DizuZididView.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/tuning/TuningMenu.h>
#include <game/meta/dialogue/DialogueManager.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(DizuZididView)
REGISTER(NoTouchMoveUIButton)

using Radaz::Audio::AudioManager;
using Radaz::Configurations::DynamicConfiguration;

namespace
{

constexpr float ShakeBy = 12, ShakeTime = 0.25f;
constexpr float LastFlight = 0.6f; // of the hoop, when time is up
constexpr float ThrowsAfter = 0.05f, HintAfter = 0.3f; // not by the press that starts the round
constexpr float ToLeftButton = -532, HintGlideTime = 0.08f;
constexpr int PointsOfLesson = 3; // until the hint leaves
constexpr float SunkBelow = 60; // the fruit: high time for a tap
constexpr float CheerForCatch = 0.8f, CheerForTick = 0.4f;

const std::map<std::string, std::string> SavedAs = {
	{"GravityMultiplier", "DebugFruitHoopGravityFactor"},
	{"ForceMultiplier", "DebugFruitHoopForceFactor"},
	{"JumpVectorX", "DebugFruitHoopDirX"},
	{"JumpVectorY", "DebugFruitHoopDirY"},
	{"Mass", "DebugFruitHoopMass"},
	{"Drag", "DebugFruitHoopDrag"},
	{"AngularDrag", "DebugFruitHoopAngularDrag"},
	{"AddedTimeFruit", "DebugFruitHoopFruitAddedSeconds"},
	{"AddedTimeGoldenFruit", "DebugFruitHoopGoldFruitAddedSeconds"},
};

}

void DizuZididView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(Configurations::FruitHoopConfigurationValues::Document(), SavedAs);
	Configurations::FruitHoopConfigurationValues::Document().Updated.Add(this, &DizuZididView::ApplyValues);
	// The values as they stand are applied right away, before ResetRound, and later changes come
	// through Updated.
	ApplyValues(Configurations::FruitHoopConfigurationValues::Document());

	m_LeftButton->ButtonDownResponse.Add(this, [this] { if (!IsPlayPressedAgain()) m_Hoop->TapLeft(); });
	m_RightButton->ButtonDownResponse.Add(this, [this] { if (!IsPlayPressedAgain()) m_Hoop->TapRight(); });
	// The catch takes two steps: the hoop tells the fruit controller, and only that one's event,
	// which knows type and place, reaches the view.
	m_Hoop->OnFruitCaught.Add(m_FruitPositionController.Get(), &FruitPositionController::OnCatch);
	m_FruitPositionController->OnFruitCaught.Add(this, &DizuZididView::OnFruitCaught);
	m_GameOverController->OnLastTick.Add(this, &DizuZididView::OnLastTick);
	m_GameOverController->OnEnd.Add(this, &DizuZididView::OnEnd);
	m_Onlookers->Watch(m_Hoop->Owner());
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void DizuZididView::ApplyValues(DynamicConfiguration&)
{
	m_Hoop->Initialize(Configurations::FruitHoopConfigurationValues::Values());
	m_FruitPositionController->Initialize(Configurations::FruitHoopConfigurationValues::Values());
	m_GameOverController->Initialize(Configurations::FruitHoopConfigurationValues::Values());
}

void DizuZididView::StartRound()
{
	TrovaparkView::StartRound();
	// Hung on the hoop, so that StopRound can call it off if the round ends within these 0.05
	// seconds.
	Tween::Delay(m_Hoop, ThrowsAfter, {m_Hoop.Get(), &Hoop::OnBegin});
	m_FruitPositionController->Begin();
	m_GameOverController->OnGameBegin();
	if (IsBeginner()) Tween::Delay(m_TapHint, HintAfter, [this] { m_TapHint->Show(); });
}

void DizuZididView::StopRound()
{
	TrovaparkView::StopRound();
	// Comes before Stop, since a pending OnBegin would set the stopped hoop going again.
	Tweens::Kill(m_Hoop);
	m_Hoop->Stop();
	m_FruitPositionController->Stop();
	m_GameOverController->Stop();
	// A hint that still waits for its delay would otherwise appear after the round.
	Tweens::Kill(m_TapHint);
	m_TapHint->Leave();
	// Ends the watch that FlyOn hangs on the finale, and with it the callback that would play
	// TimeUp.
	Tweens::Kill(m_Finale);
}

void DizuZididView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_Finale->Reset();
	m_Hoop->Reset();
	m_FruitPositionController->Reset();
	m_GameOverController->Reset();
	m_Onlookers->Rest();
	m_Host->SetTrigger("Neutral");
	m_CatchEffects->Reset();
	// A score of 0 makes the daylight jump to its first light instead of fading, if another one
	// was showing.
	m_Daylight->Show(0);
}

void DizuZididView::OnPhysicsStep()
{
	if (!IsRunning()) return;
	m_FruitPositionController->Step(m_GameOverController->RemainingTime());
	m_GameOverController->Step();
}

// The hint taps on the side where the fruit is, and waits until the hoop has sunk.
void DizuZididView::OnFrame()
{
	SceneObject& hint = m_TapHint->Owner();
	if (!hint.IsActive()) return;
	const glm::vec3 way = m_FruitPositionController->Fruit().Position() - m_Hoop->Owner().Position();
	// Glides towards -532 for a fruit on the left and 0 for one on the right, covering about a
	// fifth of the way in a frame of a sixtieth of a second.
	hint.SetLocalPosition({Blend(hint.LocalPosition().x, way.x < 0 ? ToLeftButton : 0, Time::Frame() / HintGlideTime), 0, 0});
	// The hand starts when the fruit is more than 60 units above the hoop or the hoop floats,
	// never while it rises, and a tap under way is not started over.
	if ((way.y > SunkBelow || m_Hoop->IsFloating()) && m_Hoop->Velocity().y <= 0 && !m_HintHand->IsPlaying()) m_HintHand->Play();
}

void DizuZididView::OnFruitCaught(eFruitType type, glm::vec3 place)
{
	const bool isGolden = type == eFruitType::GOLDEN_FRUIT;
	const int points = isGolden ? Configurations::FruitHoopConfigurationValues::Values().PointValueGoldenFruit : Configurations::FruitHoopConfigurationValues::Values().PointValueFruit;
	(isGolden ? m_GoldenAddedPointsText : m_AddedPointsText)->At(place, points);
	if (CurrentScore() >= PointsOfLesson) m_TapHint->Leave();
	m_Daylight->Show(CurrentScore());
	m_GameOverController->OnScore(type, place);
	m_CatchEffects->Play(type, place);
	m_Fans->Cheer(isGolden ? 1 : CheerForCatch);
	m_FanArms->Clap();
	const glm::vec3 way = m_Hoop->Owner().Position() - place;
	// The camera is pushed from the fruit towards the hoop, always by the same amount. If both are
	// in the same place there is no direction, and normalizing zero would give no usable numbers.
	if (way != glm::vec3(0)) Tween::PunchMove(&Radaz::Cameras::CameraManager::Instance().MainCamera()->Owner(), glm::normalize(way) * ShakeBy, ShakeTime, 3);
	if (isGolden) OnGoldenFruitCaught();
}

void DizuZididView::OnGoldenFruitCaught()
{
	m_HypeCalloutController->Praise();
	m_Host->SetTrigger("Excited");
	Dialogue::DialogueManager::Instance().PlayHostVO(m_BonusTimeVO);
}

void DizuZididView::OnLastTick()
{
	m_Fans->Cheer(CheerForTick);
	m_FanArms->Clap();
}

void DizuZididView::OnEnd(bool hasFallen)
{
	// Has to come first: it kills the finale's tweens, and would take those started below with
	// them.
	StopRound();
	KeepBest(CurrentScore()); // also for who doesn't wait for the screen
	Vibrate(Outcome::ERROR);
	Tween::PunchMove(&Radaz::Cameras::CameraManager::Instance().MainCamera()->Owner(), {ShakeBy, ShakeBy, 0}, ShakeTime, 3);
	// Shared by both endings, so the clock hides and the game-over screen and jingle come only
	// when the finale is through.
	const Callback<> end(this, [this]
	{
		m_GameOverController->Hide();
		ShowGameOver();
		AudioManager::Instance().PlaySFX(m_GameOverJingle);
	});
	if (hasFallen)
	{
		m_Onlookers->Show("startled");
		m_Host->SetTrigger("Surprised");
		m_Finale->Fall(end);
	}
	else
	{
		FlyOn(end);
		m_Fans->Cheer(1);
		m_Host->SetTrigger("Excited");
	}
}

// What the hoop still meets counts, until the fruits are all in it.
void DizuZididView::FlyOn(Callback<> end)
{
	m_Hoop->FlyOn();
	// The tween's value isn't used; it serves as a watch of 0.6 seconds that looks in each time
	// whether the hoop has fallen. A fall stops the hoop early but doesn't shorten the wait.
	Tween::Run(m_Finale, 0.f, 1.f, LastFlight, [this](float) { if (m_GameOverController->HasFallen()) m_Hoop->Stop(); }).OnComplete(this, [this, end]
	{
		// Stops a hoop that is still in the air, then sends the fruits away before the finale
		// shows that time is up.
		m_Hoop->Stop();
		m_FruitPositionController->Leave();
		m_Finale->TimeUp(end);
	});
}

}
