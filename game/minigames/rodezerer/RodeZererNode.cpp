/*
 * Dresses, sizes, lights and scores one peg of a level. Place takes over the plan and ends in
 * Reset, so a peg that has been used before begins clean; during a round, grabs go through
 * TakePoints and LightUp, and ComeOff takes the knob away. Whether the peg is lit or still has its
 * star is read from m_Done and m_Star being active, so switching these objects changes what the
 * peg counts as.
 */
#include "RodeZererNode.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(RodeZererNode)

namespace
{

constexpr float Breath = 1.06f, BreathTime = 0.6f;

// By size.
constexpr std::array Names{"small", "medium", "large"};
constexpr std::array Scales{0.75f, 1.f, 1.25f};      // of what a hand can catch
constexpr std::array Shifts{-5.f, 0.f, 5.f};         // and how much higher it is
constexpr std::array LightScales{0.62f, 0.8f, 0.98f};
constexpr std::array HoldScales{0.85f, 1.04f, 1.3f};
constexpr std::array ShadowScales{0.72f, 0.9f, 1.12f};

}

void RodeZererNode::OnWake()
{
	using Radaz::Sprites::RadazSprite;
	const auto part = [this](std::string_view path) { return Owner().Find(path); };
	m_Back = part("back")->Get<RadazSprite>();
	m_Front = part("knob/front")->Get<RadazSprite>();
	m_Done = part("done");
	m_DoneSprite = m_Done->Get<RadazSprite>();
	m_Light = part("light");
	m_Shadow = part("shadow");
	m_Knob = part("knob");
	m_Loose = part("knob/loose");
	m_Star = part("star");
	m_Collider = &Need<BoxCollider3D>();
	m_DefaultColliderSize = m_Collider->Size();
}

void RodeZererNode::Place(const PlannedNode& plan, const Color& tint)
{
	Owner().SetLocalPosition({plan.place, 0});
	m_IsBroken = plan.isBroken;
	m_HasReward = plan.isReward;
	m_Back->SetColor(tint);
	// A star makes the peg large, whatever size is planned. The flags have to be set before this,
	// for SetSize picks the cracked look by m_IsBroken.
	SetSize(m_HasReward ? Size::Large : Size(plan.size));
	Reset();
}

void RodeZererNode::SetSize(Size size)
{
	m_Size = size;
	// Sizes begin at 1 and the tables at 0: Small reads entry 0, Large, which is 3, entry 2. A
	// planned size outside 1 to 3 would read beyond them.
	const size_t i = size_t(size) - 1;
	m_Collider->SetSize(m_DefaultColliderSize * glm::vec3(Scales[i], Scales[i], 1));
	m_Collider->SetCentre({0, Shifts[i], 0});
	const std::string name = std::string("peg-") + Names[i], look = m_IsBroken ? name + "-bad" : name;
	m_Back->SwitchSprite(look + "-back");
	m_Front->SwitchSprite(look + "-front");
	m_DoneSprite->SwitchSprite(name + "-done");
	m_Light->SetLocalScale(LightScales[i]);
	m_Shadow->SetLocalScale(ShadowScales[i]);
	m_Loose->SetLocalScale(LightScales[i]);
}

void RodeZererNode::Reset()
{
	m_WasGrabbed = false;
	m_Star->SetActive(m_HasReward);
	// Comes after the star has been set, because GoDark leaves the light on where there is one.
	GoDark();
	Tweens::Kill(m_Knob, true);
	m_Knob->SetActive(true);
	m_Loose->SetActive(m_IsBroken);
	m_Loose->GetBelow<Mood>(true)->Rest();
}

int RodeZererNode::TakePoints()
{
	// The star is paid without marking the peg as grabbed. So a star peg, which is large, gives 50
	// first, then 5, then 0.
	if (IsReward())
	{
		m_Star->SetActive(false);
		return PointsOfReward;
	}
	if (std::exchange(m_WasGrabbed, true)) return 0;
	return m_Size == Size::Small ? PointsOfSmall : Points;
}

void RodeZererNode::LightUp()
{
	if (IsLit()) return;
	m_Done->SetActive(true);
	m_Light->SetActive(true);
	const float scale = LightScales[size_t(m_Size) - 1];
	Tweens::Kill(m_Light);
	m_Light->SetLocalScale(scale * 0.4f);
	// A medium peg's light grows from 0.32 to 0.8, then breathes between 0.8 and 0.848 until
	// GoDark or Reset stops it.
	Tween::Scale(m_Light, scale, 0.12f).OnComplete(this, [this, scale] { Tween::Scale(m_Light, scale * Breath, BreathTime).Ease(Ease::InOutSine).Loops(-1, LoopMode::YoYo); });
}

void RodeZererNode::GoDark()
{
	Tweens::Kill(m_Light);
	m_Done->SetActive(false);
	m_Light->SetActive(IsReward());
}

void RodeZererNode::Flash(float afterSeconds) { Tween::PunchScale(m_Knob, glm::vec3(0.5f, 0.5f, 0), 0.35f, 2).After(afterSeconds); }
float RodeZererNode::HoldScale() const { return HoldScales[size_t(m_Size) - 1]; }
void RodeZererNode::ComeOff() { m_Knob->SetActive(false); }

}
