/*
 * Turns one ratio from 0 to 1 into the whole look of the jelly. OnWake measures the body in its
 * three extreme shapes; SizeAt mixes those sizes, while ShowShape blends the mesh and places face,
 * cheeks and arms by the same ratio. On top of that, OnFrame reads how fast the ratio changes,
 * feeds a damped spring with it and squeezes the owner's scale. A pancake can take the jelly's
 * place for a while. OnWake has to come before SizeAt and ShowShape, which need the measured
 * sizes.
 */
#include "DidadAvuroPlayerVisualController.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroPlayerVisualController)

namespace
{

// Where everything is, in the units of the drawings.
struct Pose
{
	float face, faceScale;
	glm::vec2 cheek;
	float cheekScale;
	glm::vec2 light;
	glm::vec2 arm;
	float armScale, armAngle, armBend, armLength;
};

constexpr Pose NeutralPose{117, 1, {77, 61}, 1, {1, 1}, {103, 89}, 1, 72, -64, 6.5f};
constexpr Pose WidePose{99, 1, {124, 49}, 1, {1.61f, 0.8f}, {160, 65}, 1, 88, 85, 11};
constexpr Pose TallPose{191, 0.86f, {50, 125}, 0.8f, {0.64f, 1.46f}, {62, 110}, 0.01f, 40, -40, 6.5f};

Pose Between(const Pose& a, const Pose& b, float part)
{
	const auto mix = [part](auto from, auto to) { return glm::mix(from, to, part); };
	return {mix(a.face, b.face), mix(a.faceScale, b.faceScale), mix(a.cheek, b.cheek), mix(a.cheekScale, b.cheekScale), mix(a.light, b.light), mix(a.arm, b.arm),
		mix(a.armScale, b.armScale), mix(a.armAngle, b.armAngle), mix(a.armBend, b.armBend), mix(a.armLength, b.armLength)};
}

constexpr float SwingTime = 0.19f, SwingsLast = 0.13f; // seconds of one to and fro, and until little is left
constexpr float MostSwing = 0.16f, SwingOfPull = 0.5f;
constexpr float PuffedBelow = 0.25f; // its ratio
constexpr float FlapTime = 0.25f, FlapAngle = 40;
constexpr float PLAYER_FLASH_DURATION = 0.1f; // there, or back
constexpr int PLAYER_FLASH_REPETITIONS = 6;
constexpr float FlashStrength = 0.75f;        // a cyan that only got brighter would hardly change

}

void DidadAvuroPlayerVisualController::OnWake()
{
	const auto sizeWith = [this](std::vector<float> percentages)
	{
		Mesh shape;
		m_Body->SharedMesh()->Bake(percentages, shape);
		const Bounds bounds = shape.GetBounds();
		// The height is the upper edge and not the full extent, because it counts from the ground
		// at y = 0.
		return glm::vec2(bounds.Size().x, bounds.max.y);
	};
	m_Neutral = sizeWith({0, 0});
	m_Wide = sizeWith({100, 0});
	m_Tall = sizeWith({0, 100});
}

glm::vec2 DidadAvuroPlayerVisualController::SizeAt(float ratio) const
{
	// Both branches meet at neutral for 0.5. A ratio of 0.75 lies half way from neutral to wide,
	// 0.25 half way from tall to neutral.
	return ratio > 0.5f ? glm::mix(m_Neutral, m_Wide, ratio * 2 - 1) : glm::mix(m_Tall, m_Neutral, ratio * 2);
}

void DidadAvuroPlayerVisualController::Reset()
{
	Tweens::Kill(this);
	Tweens::Kill(&Owner());
	// Set before SetOffGround, which picks a mood by the ratio. Both ratios get the same value, or
	// OnFrame would take the jump back to neutral for a pull.
	m_Ratio = m_LastRatio = 0.5f;
	m_Swing = m_SwingSpeed = m_PullSpeed = 0;
	m_IsFlapping = false;
	SetOffGround(false);
	Unflatten();
	m_Mood->Rest();
	m_LastingMood = "happy";
	ShowShape();
}

void DidadAvuroPlayerVisualController::SetScale(float ratio)
{
	m_Ratio = ratio;
	ShowShape();
	ShowUsualMood();
}

void DidadAvuroPlayerVisualController::ShowShape()
{
	// m_ShownRatio starts at -1, which no ratio from 0 to 1 equals, so the first call does draw.
	if (m_ShownRatio == m_Ratio) return;
	m_ShownRatio = m_Ratio;
	// At most one of the two is above 0, so the wide and the tall blend never mix: 0.75 gives wide
	// 0.5 and tall 0, 0.25 gives wide 0 and tall 0.5.
	const float wide = std::max(m_Ratio * 2 - 1, 0.f), tall = std::max(1 - m_Ratio * 2, 0.f);
	m_Body->SetPercentage(0, wide * 100);
	m_Body->SetPercentage(1, tall * 100);
	const Pose pose = wide > 0 ? Between(NeutralPose, WidePose, wide) : Between(NeutralPose, TallPose, tall);
	m_Face->SetLocalPosition({0, pose.face, 0});
	m_Face->SetLocalScale({pose.faceScale, pose.faceScale, 1});
	m_Light->SetLocalScale({pose.light, 1});
	for (const float side : {-1.f, 1.f})
	{
		SceneObject& cheek = m_Cheeks[side > 0]->Owner();
		cheek.SetLocalPosition({side * pose.cheek.x, pose.cheek.y, 0});
		cheek.SetLocalScale({pose.cheekScale, pose.cheekScale, 1});
		auto& arm = *m_Arms[side > 0];
		arm.angle = pose.armAngle;
		arm.bend = pose.armBend;
		arm.length = pose.armLength;
		SceneObject& shoulder = arm.Owner();
		shoulder.SetLocalPosition({side * pose.arm.x, pose.arm.y, 0});
		// The negative x scale mirrors the left arm, so both arms can use the same angle and bend.
		shoulder.SetLocalScale({side * pose.armScale, pose.armScale, 1});
	}
	const float width = SizeAt(m_Ratio).x / m_Wide.x;
	m_Shadow->SetLocalScale({width, 1, 1});
	m_Trail->SetLocalScale({width, 1, 1});
}

void DidadAvuroPlayerVisualController::OnFrame()
{
	// A long frame counts as 0.033 s at most, which keeps the stiff spring below from overshooting
	// more and more. A frame of no length has to leave, since the pull is divided by it.
	const float frame = std::min(Time::Frame(), 0.033f);
	if (frame <= 0) return;
	const float pull = (m_Ratio - std::exchange(m_LastRatio, m_Ratio)) / frame;
	// The spring gets half of the change in pull: a ratio moving at 2 per second that stops dead
	// adds 1 to the swing speed.
	m_SwingSpeed += (std::exchange(m_PullSpeed, pull) - pull) * SwingOfPull; // it goes on when the finger stops
	constexpr float stiffness = (2 * glm::pi<float>() / SwingTime) * (2 * glm::pi<float>() / SwingTime);
	// The speed changes before the position does; the other way round, each swing would gain
	// strength from the step itself.
	m_SwingSpeed -= m_Swing * stiffness * frame;
	m_SwingSpeed *= std::exp(-frame / SwingsLast);
	m_Swing = std::clamp(m_Swing + m_SwingSpeed * frame, -MostSwing, MostSwing);
	// What one axis gains the other loses, so the jelly seems to keep its mass.
	Owner().SetLocalScale({1 + m_Swing, 1 - m_Swing, 1});

	if (!m_IsFlapping) return;
	// One way takes 0.25 s, so the arms go between 70 and 150 degrees and back in half a second.
	// This overrides the angle that ShowShape gave them.
	const float flap = std::sin(float(Time::SinceStart()) * glm::pi<float>() / FlapTime) * FlapAngle;
	for (const auto& arm : m_Arms) arm->angle = 110 + flap;
}

void DidadAvuroPlayerVisualController::Wobble(float strength) { m_SwingSpeed += strength; }

void DidadAvuroPlayerVisualController::ShowUsualMood() { Feel(m_IsOffGround ? "wheee" : m_Ratio < PuffedBelow ? "puffed" : "happy"); }

void DidadAvuroPlayerVisualController::SetOffGround(bool isOffGround)
{
	m_IsOffGround = isOffGround;
	m_Trail->SetActive(!isOffGround);
	m_Shadow->SetActive(!isOffGround);
	ShowUsualMood();
}

void DidadAvuroPlayerVisualController::Feel(std::string_view mood, float seconds)
{
	// A mood without a time is remembered, and asking for the same one again does nothing, so
	// SetScale may call this as often as it likes. A timed mood leaves the remembered one as it
	// is.
	if (seconds <= 0 && std::exchange(m_LastingMood, mood) == mood) return;
	m_Mood->Show(mood, seconds);
	for (const auto& cheek : m_Cheeks) cheek->Show(mood == "puffed" ? "full" : "rosy", seconds);
}

void DidadAvuroPlayerVisualController::Flatten()
{
	Tweens::Kill(this); // it would get back into shape after the gate before
	m_Jelly->SetActive(false);
	m_Pancake->SetLocalPosition({0, 0, 0});
	m_Pancake->SetLocalScale(1);
	m_Pancake->SetActive(true);
}

void DidadAvuroPlayerVisualController::Unflatten()
{
	m_Pancake->SetActive(false);
	m_Jelly->SetActive(true);
}

void DidadAvuroPlayerVisualController::FlattenFor(float seconds)
{
	Flatten();
	Tween::Delay(this, seconds, [this] { Unflatten(); Wobble(4); });
}

void DidadAvuroPlayerVisualController::PlayDamageColorAnimation()
{
	Tweens::Kill(m_Flash.Get());
	m_Flash->Owner().SetActive(true);
	m_Flash->SetAlpha(0);
	// Six passes of 0.1 s are three flashes and end at alpha 0 again. The tween belongs to the
	// flash and not to this component, so the Kill in Flatten, which follows a hit, doesn't stop
	// it.
	Tween::To(m_Flash.Get(), [this] { return m_Flash->Alpha(); }, [this](float alpha) { m_Flash->SetAlpha(alpha); }, FlashStrength, PLAYER_FLASH_DURATION)
		.Loops(PLAYER_FLASH_REPETITIONS, LoopMode::YoYo);
}

}
