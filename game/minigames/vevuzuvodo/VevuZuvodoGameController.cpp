#include "VevuZuvodoGameController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Time.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(VevuZuvodoGameController)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float DartGlideTime = 0.2f; // seconds, of the next rocket on its way to the pad
constexpr float HintTime = 0.12f, CopyingTime = 0.4f; // seconds until the hint's finger is down, and until a child has done the same
constexpr float SafeAfter = 0.3f;      // seconds after a throw the first planet has turned far enough for the next one
constexpr float Reach = 100;          // of what sticks in a planet, from its rim outwards

void Play(ClipPlayer& effect, glm::vec3 place)
{
	effect.Owner().SetPosition(place);
	effect.Owner().SetActive(true);
	effect.Play();
}

}

void VevuZuvodoGameController::OnWake()
{
	m_Touchable->TouchBeginCallback.Add(this, [this](const auto&)
	{
		const bool wouldHitLast = m_CurrentBonusTime < SafeAfter;
		if (!wouldHitLast || !Owner().GetAbove<TrovaparkView>()->IsPlayPressedAgain()) FireDart();
	});
	m_Touchable->TouchEndedCallback.Add(this, [this](const auto&) { OnFingerUp(); });
}

// ---- from planet to planet

void VevuZuvodoGameController::SetUpNewGame()
{
	Stop();
	m_Pilot->Reset();
	m_Crew->Rest();
	m_CanPress = true; // the finger that lost the last round may have been lifted elsewhere
	SetUpGameData(0);
}

void VevuZuvodoGameController::StartGameFromStartScreen(bool isBeginner)
{
	m_HasStarted = true;
	m_DartUI->Owner().SetActive(true);
	FireDart();
	OnFingerUp();
	if (isBeginner) m_Hint->Show();
}

void VevuZuvodoGameController::Stop()
{
	m_HasStarted = false;
	m_Hint->Leave();
	m_NextLevel.Kill();
	m_VisualSetup->SetUpVisualForNewGame(); // or the next planet, once it has swung in, would begin to play
	m_DartUI->Owner().SetActive(false);
}

void VevuZuvodoGameController::SetUpGameData(int level)
{
	m_Level = level;
	m_DartsThrown = m_DartsLandedThisRound = m_CurrentCombo = m_QuickHits = 0;
	m_CurrentBonusTime = COMBO_TIME_DELAY;
	const int thorns = VevuZuvodoObstacleProgression::Document().GetDataForLevel(level);
	m_Wheel->Initialize(VevuZuvodoWheelSpeedProgression::Document().GetDataForLevel(level), level);
	m_ObstacleManager->Initialize(thorns);
	m_DartsToWin = std::max(VevuZuvodoDartProgression::Document().GetDataForLevel(level) - thorns, 1);
	while (int(m_Darts.size()) < m_DartsToWin) m_Darts.push_back(Copy(*m_DartPrefab, m_DartParent));
	for (const auto& dart : m_Darts) dart->ResetDart(*m_DartParent);
	m_DartUI->SetUpDartUI(m_DartsToWin);
	m_Onlookers->Watch(*m_Watched);
	BringNextDart();
}

void VevuZuvodoGameController::SetUpReload()
{
	SetUpGameData(m_Level + 1);
	m_Crew->LightUp(0);
	AudioManager::Instance().PlaySFX("QZJ_VevuZuvodo_NewPlanet");
	m_VisualSetup->SetUpVisualForReload({this, [this] { m_HasStarted = true; }});
}

// ---- throwing

void VevuZuvodoGameController::BringNextDart()
{
	if (m_DartsThrown >= m_DartsToWin) return;
	SceneObject& next = m_Darts[size_t(m_DartsThrown)]->Owner();
	next.SetPosition(m_DartSpawnLocation->Position());
	next.ShowHereAtOnce();
	next.SetActive(true);
	Tween::Move(&next, m_DartLaunchLocation->Position(), DartGlideTime).Ease(Ease::OutBack);
}

void VevuZuvodoGameController::FireDart()
{
	if (!CanPress()) return;
	m_CanPress = false;
	VevuZuvodoDartObject& dart = *m_Darts[size_t(m_DartsThrown++)];
	Tweens::Kill(&dart.Owner());
	dart.Owner().SetPosition(m_DartLaunchLocation->Position()); // also one that is still on its way: all fly equally long
	dart.Launch(m_DartSpeed, m_CurrentBonusTime < COMBO_TIME_DELAY);
	m_NewestDart = &dart.Owner();
	m_CurrentBonusTime = 0;
	m_DartUI->UpdateDartUI(m_DartsThrown);
	m_Crew->Press();
	AudioManager::Instance().PlaySFX("QZJ_VevuZuvodo_Launch");
	BringNextDart();
}

void VevuZuvodoGameController::OnPhysicsStep()
{
	m_CurrentBonusTime += Time::PhysicsStep();
	for (const auto& dart : m_Darts) if (dart->IsLaunching()) Fly(*dart);
}

void VevuZuvodoGameController::Fly(VevuZuvodoDartObject& dart)
{
	dart.Rise();
	const float toRim = m_Wheel->LowerEdge().y - dart.Owner().Position().y - VevuZuvodoDartObject::Tip;
	if (toRim > Reach) return;
	if (auto* other = m_Wheel->InTheWay(VevuZuvodoWheel::Radius + toRim)) LoseGame(dart, *other);
	else if (toRim <= 0) DartLanded(dart);
}

bool VevuZuvodoGameController::IsGapComing(float secondsAhead) const
{
	const float way = m_Wheel->LowerEdge().y - m_DartLaunchLocation->Position().y - VevuZuvodoDartObject::Tip;
	const bool isBehindLast = m_DartsThrown > m_DartsLandedThisRound; // which is still on its way
	if (isBehindLast && std::abs(m_Wheel->RotationSpeed()) * (m_CurrentBonusTime + secondsAhead) < VevuZuvodoWheel::GapAt(VevuZuvodoWheel::Radius)) return false;
	return !m_Wheel->InTheWay(VevuZuvodoWheel::Radius, secondsAhead + VevuZuvodoDartObject::FlightTime(way, m_DartSpeed));
}

// The faces look at the newest rocket, and the hint's finger taps when there is time to do the same.
void VevuZuvodoGameController::OnFrame()
{
	if (m_NewestDart) m_Watched->SetPosition(m_NewestDart->Position());
	if (m_Hint->Owner().IsActive()) m_Hint->SetTapping(CanPress() && IsGapComing(HintTime) && IsGapComing(HintTime + CopyingTime));
}

// ---- what comes of it

void VevuZuvodoGameController::DartLanded(VevuZuvodoDartObject& dart)
{
	++m_DartsLandedThisRound;
	const bool isLast = m_DartsLandedThisRound >= m_DartsToWin;
	if (isLast) dart.FlyOn();
	else m_Wheel->StickDart(dart);
	if (!m_HasStarted) return; // another one has been lost meanwhile
	Play(*m_HitParticles, m_Wheel->LowerEdge());
	AudioManager::Instance().PlaySFX("QZJ_VevuZuvodo_Hit");
	Score(dart.WillCombo());
	m_Crew->Cheer();
	m_Wheel->Tremble(float(m_DartsLandedThisRound) / float(m_DartsToWin));
	if (isLast) WinGame();
}

void VevuZuvodoGameController::Score(bool willCombo)
{
	const int bonus = willCombo ? std::min(m_CurrentCombo * COMBO_MULTIPLIER, MAX_COMBO_SCORE) : 0;
	m_CurrentCombo = willCombo ? bonus : INITIAL_COMBO_SCORE;
	m_QuickHits = willCombo ? m_QuickHits + 1 : 0;
	m_ScoreUI->UpdateScore(m_ScoreUI->Score() + DART_LANDED_POINTS);
	if (willCombo) AtLevel(m_Gains, m_QuickHits - 1)->At(AtLevel(m_GainPlaces, m_QuickHits - 1)->Position(), bonus);
	m_Crew->LightUp(m_QuickHits);
}

void VevuZuvodoGameController::WinGame()
{
	m_HasStarted = false;
	m_Hint->Leave();
	AudioManager::Instance().PlaySFX("QZJ_VevuZuvodo_Jingle");
	AudioManager::Instance().PlaySFX("QZJ_VevuZuvodo_Explodes");
	Vibrate(Outcome::SUCCESS);
	if (VevuZuvodoWheel::IsBoss(m_Level)) m_Congrats->PulseText();
	m_Wheel->Explode();
	m_NextLevel = Tween::Delay(this, VevuZuvodoWheel::ExplosionAnimationLength, {this, &VevuZuvodoGameController::SetUpReload});
}

void VevuZuvodoGameController::LoseGame(VevuZuvodoDartObject& dart, VevuZuvodoDartObject& other)
{
	const glm::vec3 place = m_Wheel->LowerEdge() - glm::vec3(0, Reach / 2, 0);
	dart.Owner().SetPosition(place - glm::vec3(0, VevuZuvodoDartObject::Tip, 0));
	dart.FlingDartAway(other.Owner().Position(), 1);
	if (!m_HasStarted) return; // it wasn't the first
	m_HasStarted = false;
	dart.LoseCrew();
	Play(*m_Bump, place);
	m_Pilot->JumpOut(place);
	m_Wheel->Laugh();
	other.Face().Show("startled", 0.5f);
	m_Crew->Hide();
	m_Crew->LightUp(0);
	AudioManager::Instance().StopMusic(false);
	AudioManager::Instance().PlaySFX("QZJ_VevuZuvodo_Miss");
	AudioManager::Instance().PlaySFX("QZJ_VevuZuvodo_Jingle_Fail");
	Vibrate(Outcome::ERROR);
	Lost();
}

}
