/*
 * Takes the climber from the first peg of the level to the last one. Physics steps turn him round
 * his holding hand, while a tap goes to GrabNode, which either lets him fall or swaps his hands
 * and takes the new peg. m_FailedFor parts the two phases: below 0 he swings and taps count; from
 * 0 on it is a clock that runs until the fall begins. The state is left by setting NextStateID and
 * then IsDone.
 */
#include "NextPeg.h"
#include "RodeZererPlayerContext.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/hints/TapHint.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::RodeZerer
{

using Radaz::Audio::AudioManager;

// Swings from peg to peg: each tap grabs the one that the free hand is over. If there is none, or a cracked one, he falls.
class RodeZererPlayerActiveState : public RodeZererPlayerState
{
public:
	void OnBegin() override
	{
		RodeZererPlayerState::OnBegin();
		m_FailedFor = -1;
		m_GrabButton->ButtonFiredResponse.Add(this, &RodeZererPlayerActiveState::GrabNode);
		// The level must have at least one peg here.
		RodeZererNode& first = *Level().Nodes().front();
		Player().CameraTransform().Climb(first.Owner().Position());
		// Taken without Score: being put on the first peg earns nothing.
		Take(first);
		Player().Figure().Open(Player().GrabHand());
		// The wish for a hint is used up here, so it shows once for each StartGame with a
		// beginner.
		if (std::exchange(Player().NeedsHint, false)) m_Hint->Show();
	}

	void OnEnd() override
	{
		RodeZererPlayerState::OnEnd();
		// Taps during the other states must not get to GrabNode, which would move him.
		m_GrabButton->ButtonFiredResponse.RemoveAllOf(this);
		m_Next->Forget();
		m_Hint->Leave();
	}

	void Reset() override { m_LoosePeg->SetActive(false); }

private:
	RodeZererLevel& Level() const { return Player().Levels().Current(); }

	void Step() override
	{
		if (m_FailedFor >= 0)
		{
			m_FailedFor += Time::PhysicsStep();
			// Fail has already set NextStateID; this only holds it back for a moment.
			IsDone = m_FailedFor > TIME_BEFORE_FALL;
			return;
		}
		// At 150 degrees a second and a physics step of 0.02 seconds he turns by 3 degrees,
		// clockwise while the direction is -1.
		Player().Swing(Player().RotationSpeed() * float(Player().CurrentRotationDirection()) * Time::PhysicsStep());
		Swish();
		m_Next->Look(Player().HoldingHand(), Player().GrabHand(), Player().CurrentRotationDirection());
		// At 150 degrees a second the hint taps while fewer than 52.5 degrees are left. Without a
		// value from Degrees it doesn't tap.
		if (m_Hint->Owner().IsActive()) m_Hint->SetTapping(m_Next->Degrees() && *m_Next->Degrees() < Player().RotationSpeed() * HintAhead);
	}

	// Tick, tock: each time his free hand is at its lowest.
	void Swish()
	{
		const glm::vec3 way = Player().GrabHand().Position() - Player().HoldingHand().Position();
		const bool isRight = way.x > 0;
		// The free hand changes sides twice in a turn, at the top and at the bottom. Both update
		// m_WasRight, but only the lower one has way.y below 0 and sounds.
		if (std::exchange(m_WasRight, isRight) != isRight && way.y < 0) AudioManager::Instance().PlaySFX(m_SwingSound);
	}

	// The nearest of the pegs that the claw touches, at whatever depth they are.
	RodeZererNode* FindNode(const SceneObject& hand) const
	{
		constexpr glm::vec3 ClawSize{50, 50, 50}, Deep{0, 0, 1000};
		RodeZererNode* nearest = nullptr;
		float shortest = 0;
		for (const Hit& hit : Physics3D::BoxCast(hand.Position(), ClawSize, hand.Rotation(), Deep, {.layers = Layers::Mask({"Obstacles"})}))
		{
			RodeZererNode* node = Level().NodeOf(hit.Object());
			if (!node) continue;
			// Depth is left out, or a peg further back would lose against one that is beside the
			// hand. Of two equally near, the first hit stays.
			const float distance = glm::distance(glm::vec2(node->Owner().Position()), glm::vec2(hand.Position()));
			if (nearest && distance >= shortest) continue;
			nearest = node;
			shortest = distance;
		}
		return nearest;
	}

	void GrabNode()
	{
		// Once he has failed, further taps can't save him or start the fall anew.
		if (m_FailedFor >= 0 || IsDone || Radaz::Patterns::States::Context::IsPaused()) return;
		SceneObject& hand = Player().GrabHand();
		RodeZererNode* node = FindNode(hand);
		if (!node || node->IsBroken())
		{
			// If the view takes the tap for play being pressed again, it costs nothing and he
			// swings on.
			if (!Owner().GetAbove<TrovaparkView>()->IsPlayPressedAgain()) Fail(node);
			return;
		}

		const glm::vec3 way = node->Owner().Position() - hand.Position();
		// Puts the hand exactly onto the peg, so that he then swings round the peg and not round a
		// point beside it. His depth stays.
		Player().PlayerTransform().Move({way.x, way.y, 0});
		// From here on the hand that has just grabbed is HoldingHand and the other one GrabHand.
		// Take and the calls to Figure below rely on that.
		Player().ChangeDirection();
		Player().CameraTransform().Climb(node->Owner().Position());
		Player().Figure().Play(Player().CurrentRotationDirection() > 0 ? "Left" : "Right");
		Player().Figure().Squash();
		// Measured before he was moved onto the peg: a way of 30 across and 40 up is 50 long,
		// which is more than 44 and counts as luck.
		if (glm::length(glm::vec2(way)) > NearMiss) ShowLuck();
		Score(*node);
		Take(*node);
		Player().Figure().Open(Player().GrabHand());
		// Pegs may be left out on the way; only reaching the last one ends the climb.
		if (!Level().IsLast(*node)) return;
		NextStateID = eRodeZererPlayerState::JUMP_TO_TOP_STATE.Value();
		IsDone = true;
	}

	void Score(RodeZererNode& node)
	{
		// Has to be asked before TakePoints, which takes the star away.
		const bool isReward = node.IsReward();
		const int points = node.TakePoints();
		if (points == 0) return;
		(isReward ? m_RewardGain : m_Gain)->At(node.Owner().Position(), points);
		if (!isReward) return;
		Telemetry::IncreaseExtraGameProperty(Telemetry::RODE_ZERER_NODES_EARNED_TELEMETRY_PROPERTY);
		Player().Figure().ShineLamp(2);
		Player().Excite("glad");
	}

	void Take(RodeZererNode& node)
	{
		node.LightUp();
		Player().Figure().Hold(Player().HoldingHand(), node.HoldScale());
		m_Next->ChooseAmong(Level().Nodes(), node);
		Player().Figure().LookAt(&m_Next->Owner());
	}

	void ShowLuck()
	{
		Player().Figure().ShowSweat(0.7f);
		AudioManager::Instance().PlaySFX(m_LuckSound);
	}

	// Without a peg under the hand, loose is null and he just misses; otherwise it is the cracked
	// one, which he tears off.
	void Fail(RodeZererNode* loose)
	{
		m_FailedFor = 0;
		NextStateID = eRodeZererPlayerState::FAIL_STATE.Value();
		m_Next->Forget();
		Player().Figure().Play(loose ? "Loose" : "Miss");
		Player().Figure().LookAt(&Player().GrabHand());
		Player().Excite("startled", 3);
		AudioManager::Instance().PlaySFX(m_FallSound);
		if (loose) TearOff(*loose);
	}

	void TearOff(RodeZererNode& node)
	{
		AudioManager::Instance().PlaySFX(m_LooseSound);
		node.ComeOff();
		m_LoosePeg->SetActive(true);
		// As a child of the hand it falls with him. It stays visible until Reset hides it.
		m_LoosePeg->SetParent(&Player().GrabHand(), Keep::Local);
		m_LoosePeg->SetAngles({0, 0, 0});
		m_LoosePeg->SetLocalScale(node.HoldScale());
		Player().Figure().Hold(Player().GrabHand(), node.HoldScale());
	}

	static constexpr float TIME_BEFORE_FALL = 0.35f;     // seconds: he has to understand it first
	static constexpr float NearMiss = 44;                // units beside the peg
	static constexpr float HintAhead = 0.35f;            // seconds: who taps when the hint does is in time

	Ref<Radaz::UI::Components::UIButton> m_GrabButton;
	Ref<NextPeg> m_Next;
	Ref<Hints::TapHint> m_Hint;
	Ref<Gain> m_Gain, m_RewardGain;
	Ref<SceneObject> m_LoosePeg; // what he has in his claw when it wasn't firm
	Ref<AudioClip> m_SwingSound, m_LuckSound, m_LooseSound, m_FallSound;

	bool m_WasRight = false;
	float m_FailedFor = -1; // seconds; below 0: he hasn't

	FIELDS(m_GrabButton, m_Next, m_Hint, m_Gain, m_RewardGain, m_LoosePeg, m_SwingSound, m_LuckSound, m_LooseSound, m_FallSound)
};

REGISTER(RodeZererPlayerActiveState)

}
