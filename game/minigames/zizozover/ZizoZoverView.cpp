/*
 * Runs a round in which each press slips a crab under the lead crab while the camera and all that
 * goes along move on. OnViewLoaded connects the events of the button, the player and the obstacles
 * once; after that, rounds go through ResetRound, StartRound and StopRound. The physics step moves
 * the picture, counts seconds into points and judges the tower against the next stacks. Small
 * crabs come from m_BoxPool, stay in m_Boxes while they are in the picture, and go back through
 * ReleaseBox. Coins and bumps share one queue, UntilNextGain, so that their effects don't
 * coincide.
 */
#include "ZizoZoverView.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(ZizoZoverView)

using Radaz::Audio::AudioManager;

namespace
{

// A lead crab that stands on n others is at -300 + 53 * n. With 14 below it is at 442 and a press
// still adds one; with 15 it is at 495 and a press just bumps its head.
constexpr float MAX_PLAYER_HEIGHT = 477;
constexpr float DEATH_TIMER_DELAY = 1;
constexpr int UsualCrabs = 10;
constexpr float WorriesAhead = 400; // units, of a stack that is too high
constexpr int PointsOfBeginners = 25; // who has them has got over three stacks or so
constexpr float FirstTower = 7;       // crabs: higher than any stack, with some for the next
constexpr float LessonTime = 14.5f;   // seconds: three stacks
constexpr int HighestNote = 14;    // of a press
constexpr double NextInRow = 0.6;  // seconds in which the next one that bumps belongs to the same row
constexpr size_t LongRow = 4;      // the host has seen it
constexpr float ExcitedTime = 1.6f;
constexpr double NextGain = 0.055; // seconds
constexpr glm::vec3 AboveCrab{-60, 40, 0};
constexpr float ReliefAfter = 0.3f;
constexpr float GrinTime = 0.8f;
constexpr glm::vec3 ShakeBy{16, 0, 0};
constexpr float ShakeTime = 0.25f;

const std::map<std::string, std::string> SavedAs = {
	{"Gravity", "POP_UP_GRAVITY"},
	{"CameraHorizontalSpeed", "POP_UP_CAMERA_SPEED"},
	{"MaximumVerticalVelocity", "POP_UP_MAXIMUM_VERTICAL_VELOCITY"},
	{"HoleSpawningProbability", "POP_UP_HOLE_SPAWNING_PROBABILITY"},
};

}

void ZizoZoverView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(PopUpValues::Document(), SavedAs);
	const int crabs = Layers::Number("NoSelfCollision");
	Physics2D::SetLayersTouch(crabs, crabs, false); // who is knocked out flies past the others
	m_InputButton->Pressed.Add(this, &ZizoZoverView::ButtonPressed);
	m_Player->RunEnded.Add(this, &ZizoZoverView::Death);
	m_Player->Bumped.Add(this, &ZizoZoverView::LeadBumped);
	m_Player->EndOfObstacleReached.Add(m_ObstacleManager.Get(), &PopUpObstacleManager::SpawnObstacle);
	m_Player->CollectableGrabbed.Add(this, &ZizoZoverView::CollectableGrabbed);
	m_Player->FellIntoHole.Add(this, &ZizoZoverView::CrabFellIntoHole);
	m_ObstacleManager->Initialize(m_Player->Owner());
	m_BoxPool.Fill(UsualCrabs);
	m_Onlookers = &Need<Onlookers>();
	m_Onlookers->Watch(m_Player->Owner());
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

// ---- the round

void ZizoZoverView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_ParentToCamera->JumpToStart();
	m_Ending->Reset();
	m_Player->ResetObject();
	m_ObstacleManager->Reset();
	while (!m_Boxes.empty()) ReleaseBox(*m_Boxes.back());
	m_Onlookers->Rest();
	m_Host->SetTrigger("Neutral");
}

void ZizoZoverView::StartRound()
{
	TrovaparkView::StartRound();
	m_SecondsCounted = 0;
	m_Player->StartMovement();
	if (IsBeginner()) m_TapHint->Show();
}

// The limit itself still counts: a best score of 25 gets the hint, 26 doesn't.
bool ZizoZoverView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) <= PointsOfBeginners; }

// The hint taps until the tower is high enough, and again when it has lost some.
void ZizoZoverView::Teach()
{
	if (!m_TapHint->Owner().IsActive()) return;
	if (RunTime() > LessonTime) return m_TapHint->Leave();
	// The half forgives a tower that isn't quite settled: with 7 crabs wanted, the tapping stops
	// from a height of 6.5 on.
	m_TapHint->SetTapping(m_Player->Height() + 0.5f < FirstTower);
}

void ZizoZoverView::StopRound()
{
	TrovaparkView::StopRound();
	m_TapHint->Leave();
}

void ZizoZoverView::OnPhysicsStep()
{
	if (!IsRunning()) return;
	m_ParentToCamera->Move({PopUpValues::Values().CameraHorizontalSpeed * Time::PhysicsStep(), 0, 0});
	const float place = m_Player->Owner().Position().x;
	// A stack of 4 blocks worries a tower of height 3.4, for 4 > 3.9, but not one of 3.5.
	m_Player->SetWorried(float(m_ObstacleManager->HighestStack(place, place + WorriesAhead)) > m_Player->Height() + 0.5f);
	Teach();
	// One point for each full second: at 3.02 seconds with 2 counted, the count goes to 3 and a
	// point is added. Should a step ever skip a second, the following steps catch up one by one.
	if (int(RunTime()) == m_SecondsCounted) return;
	++m_SecondsCounted;
	AddScore(1);
}

// ---- the tower

void ZizoZoverView::ButtonPressed()
{
	if (!IsRunning()) return;
	if (m_Player->Owner().Position().y < MAX_PLAYER_HEIGHT) StackCrab();
	else BumpHead();
}

void ZizoZoverView::StackCrab()
{
	m_Player->Jump();
	const glm::vec3 lead = m_Player->Owner().Position();
	SmallCrab* newcomer = m_BoxPool.Get();
	newcomer->SetUp(lead, m_NextCrabs->Call());
	// Each crab learns how many places it is below the lead: with the lead at -141, one at -300
	// gets 159 / 53 = 3. The newcomer joins m_Boxes after this loop, so it isn't told to carry
	// anything yet.
	for (const auto& crab : m_Boxes) if (crab->IsAlive()) crab->Carry(int((lead.y - crab->Owner().Position().y) / UNIT));
	m_Boxes.push_back(newcomer);

	// The height is rounded and kept within the notes there are: 3.6 plays Up4, and a tower above
	// 14 repeats Up14.
	AudioManager::Instance().PlaySFX(fmt::format("QZJ_ZizoZover_Up{}", std::clamp(int(m_Player->Height() + 0.5f), 1, HighestNote)));
	PopUpSand(newcomer->Owner().Position());
}

void ZizoZoverView::PopUpSand(glm::vec3 place)
{
	SceneObject& sand = m_Sand->Owner();
	sand.SetPosition({place.x, place.y, sand.Position().z});
	m_Sand->Play();
}

// The tower is as high as the picture, and the lead crab hits the score.
void ZizoZoverView::BumpHead()
{
	m_Player->Squash(0.15f);
	Tween::PunchMove(&m_Score->Owner(), {0, 16, 0}, 0.3f, 3);
	AudioManager::Instance().PlaySFX("zizozover/crab_high");
}

// Makes a crab for the pool. The events are connected here and not in StackCrab, or a crab that is
// used again would call its handlers several times.
SmallCrab* ZizoZoverView::InitializeBox()
{
	SmallCrab* crab = Copy(*m_BoxPrefab, m_BoxesParent);
	crab->Initialize(*m_BoxesParent, *m_DeathAnchor);
	crab->Bumped.Add(this, &ZizoZoverView::CrabBumped);
	crab->CollectableGrabbed.Add(this, &ZizoZoverView::CollectableGrabbed);
	crab->FellIntoHole.Add(this, &ZizoZoverView::SmallCrabFellIntoHole);
	crab->Gone.Add(this, &ZizoZoverView::ReleaseBox);
	crab->ResetObject();
	return crab;
}

// Takes the crab out of m_Boxes, so don't call it from a loop that iterates over them; ResetRound
// takes the last one until none is left. The crab is reset before the pool gets it, ready for the
// next StackCrab.
void ZizoZoverView::ReleaseBox(SmallCrab& crab)
{
	std::erase(m_Boxes, &crab);
	crab.ResetObject();
	m_BoxPool.Release(&crab);
}

// ---- what it meets

void ZizoZoverView::CollectableGrabbed(SceneObject& coin)
{
	if (!coin.IsActive()) return; // somebody else was quicker
	coin.SetActive(false);
	m_CoinSparks->At(coin.Position());
	// The coin is already inactive, so it can't be counted twice while the point waits. The score
	// is read when the delay ends; read now, two coins grabbed together would add up to one point.
	Tween::Delay(this, UntilNextGain(), [this]
	{
		m_Score->UpdateScore(CurrentScore() + 1);
		AudioManager::Instance().PlaySFX("zizozover/crab_coin");
	});
}

void ZizoZoverView::CrabBumped(Crab& crab, SceneObject& block)
{
	const glm::vec3 place = crab.Owner().Position();
	m_BumpStar->Hit(place + glm::vec3(UNIT / 2, 0, 0));
	if (Block* grump = block.Get<Block>()) grump->Feel("grin", GrinTime);
	const double now = Time::SinceStart();
	m_BumpsInRow = now - m_LastBump < NextInRow ? m_BumpsInRow + 1 : 1;
	m_LastBump = now;
	// The first bump of a row takes entry 0, and a row longer than the list stays with the last
	// entry. The list needs at least one entry.
	Gain& gain = *m_Bumps[std::min(m_BumpsInRow, m_Bumps.size()) - 1];
	// The crab's place is looked up when the gain appears, for it may have moved on during the
	// wait.
	Tween::Delay(this, UntilNextGain(), [&gain, &crab] { gain.At(crab.Owner().Position() + AboveCrab, 1, false); });
	// The first of a row alone starts the look, so a row is judged once, 0.3 seconds after it
	// began.
	if (m_BumpsInRow == 1) Tween::Delay(this, ReliefAfter, {this, &ZizoZoverView::LookWhoIsLeft});
	if (m_BumpsInRow == LongRow) ExciteHost();
}

void ZizoZoverView::ExciteHost()
{
	m_Host->SetTrigger("Excited");
	Tween::Delay(m_Host, ExcitedTime, [this] { m_Host->SetTrigger("Neutral"); });
}

// Several at once are heard and seen one after the other.
float ZizoZoverView::UntilNextGain()
{
	// With a free queue, three calls at the same moment return 0, 0.055 and 0.11 seconds. After a
	// pause the queue starts again from now.
	const double now = Time::SinceStart();
	m_NextGain = std::max(now, m_NextGain + NextGain);
	return float(m_NextGain - now);
}

// The tower was just high enough.
void ZizoZoverView::LookWhoIsLeft()
{
	// The list may still hold crabs that were knocked out, so the living are counted. The lead
	// isn't in it: one left means one below the lead.
	const auto isLeft = [](const Ref<SmallCrab>& crab) { return crab->IsAlive(); };
	if (!IsRunning() || std::count_if(m_Boxes.begin(), m_Boxes.end(), isLeft) != 1) return;
	(*std::find_if(m_Boxes.begin(), m_Boxes.end(), isLeft))->BeRelieved();
	AudioManager::Instance().PlaySFX("zizozover/claw_snap");
}

void ZizoZoverView::CrabFellIntoHole(Crab& crab)
{
	m_ObstacleManager->FishAt(crab.Owner().Position().x).Eat();
	AudioManager::Instance().PlaySFX("zizozover/hole_gulp");
}

void ZizoZoverView::SmallCrabFellIntoHole(Crab& crab)
{
	// The cast holds because InitializeBox connects this handler to small crabs alone; the lead
	// has CrabFellIntoHole. The fish needs the crab's place, so the crab is released after that.
	CrabFellIntoHole(crab);
	ReleaseBox(static_cast<SmallCrab&>(crab));
}

// ---- the end

void ZizoZoverView::LeadBumped(Crab& lead, SceneObject& block)
{
	m_BumpStar->Hit(lead.Owner().Position() + glm::vec3(UNIT / 2, 0, 0));
	if (Block* grump = block.Get<Block>()) grump->Feel("grin", 0);
	m_ParentToCamera->Shake(ShakeBy, ShakeTime);
}

void ZizoZoverView::Death(CrabPlayerController::End how)
{
	const bool isHome = how == CrabPlayerController::End::Finished; // at the castle
	m_Onlookers->Show(isHome ? "glad" : "startled");
	// Stops the return to Neutral that ExciteHost may have left waiting, which would wipe out the
	// host's last face.
	Tweens::Kill(m_Host);
	m_Host->SetTrigger(isHome ? "Excited" : "Surprised");
	if (isHome) for (const auto& crab : m_Boxes) if (crab->IsAlive()) crab->Cheer();
	EndRun(DEATH_TIMER_DELAY);
}

}
