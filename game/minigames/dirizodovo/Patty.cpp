/*
 * Simulates a row of hinged bodies and draws one line through them. Flip notes which pieces lie on
 * the pan; the physics steps wait until the rightmost of these has left it, then give them all
 * their speeds, cap them and watch for the landing. Late in the frame the line is rebuilt from the
 * bodies. Place ends all this: the bodies turn kinematic, the points become local to the picture,
 * and the patty goes along with its new parent.
 */
#include "Patty.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Layers.h>
#include <engine/core/Log.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(Patty)

using Radaz::Types::MinMaxFloat;

namespace
{

constexpr float VISUAL_END_OFFSET = 0.125f;
constexpr float MIN_FLIP_SPEED = 13; // units a second; slower ones only hop
constexpr float Still = 1e-5f;
constexpr float ContactSoundTime = 0.2f;
constexpr float FatteningTime = 0.15f;
constexpr float FlashBrightness = 1.5f, FlashTime = 0.25f; // and back again

// Too short a vector gives 0 instead of a division by almost nothing.
glm::vec2 Normalised(glm::vec2 way)
{
	const float length = glm::length(way);
	return length > Still ? way / length : glm::vec2(0);
}

// The upward direction of length 1 with this x, which must lie within -1 and 1: 0.6 gives (0.6,
// 0.8).
glm::vec2 Direction(float x) { return {x, std::sqrt(1 - x * x)}; }

}

void Patty::OnWake()
{
	if (m_Rigidbodies.empty()) return Log::Error("DirizodOvo", "Patty spawned without rigidbodies!  Patties need at least a few of them.");
	m_MaxVelocityMultiplier.assign(m_Rigidbodies.size(), 1);
	m_CachedFlipData.reserve(m_Rigidbodies.size());
	// Two ends, the middle of each piece and each joint: four pieces with three hinges make 9
	// points. UpdateVisual writes by index and relies on this size, so this has to run before
	// Initialize.
	m_Points.resize(m_Rigidbodies.size() + m_Hinges.size() + 2);
	for (const auto& listener : m_CollisionListeners) listener->OnValidCollision.Add(this, &Patty::OnPieceCollision);
}

void Patty::Initialize(ePattyType type, SceneObject& flipperTip)
{
	const auto& values = ZazuRazarConfigurationValues::Values().GamePlayValues;
	for (const auto& body : m_Rigidbodies)
	{
		body->SetMass(values.PattyMass);
		// Multiplies what the body already has, so a second call would scale the gravity twice.
		body->SetGravityFactor(body->GravityFactor() * values.PattyGravity);
	}
	// The whole range is shared by both sides: 90 allows -45 to 45.
	for (const auto& hinge : m_Hinges) hinge->SetLimits(-values.PattyMaxRotation / 2, values.PattyMaxRotation / 2);
	m_Type = type;
	m_FlipperTip = &flipperTip;
	m_Snug->SetColor(Color::FromHex(type == ePattyType::MEAT ? 0xFFFFFF : type == ePattyType::LETTUCE ? 0x0F6A4E : 0x8A4A10));
	UpdateVisual();
}

void Patty::Flip()
{
	m_CachedFlipData.clear();
	for (size_t i = 0; i < m_Rigidbodies.size(); ++i) if (IsOnPan(*m_Rigidbodies[i])) m_CachedFlipData.push_back(i);
	// With no piece over the pan the patty doesn't count as flipped.
	if (m_CachedFlipData.empty()) return;
	// ShapeThrow takes the last entry for the piece that leaves last, and spreads the shares of
	// speed in this order.
	std::sort(m_CachedFlipData.begin(), m_CachedFlipData.end(), [this](size_t a, size_t b) { return m_Rigidbodies[a]->Owner().Position().x < m_Rigidbodies[b]->Owner().Position().x; });
	m_CanPlayContactSFX = m_WasFlipped = true;
}

bool Patty::IsOnPan(const Body2D& body) const
{
	static const uint32_t pan = Layers::Mask({"BurgerPan"});
	return !body.Cast({0, -ZazuRazarConfigurationValues::Values().GamePlayValues.RaycastLength}, {.layers = pan, .most = 1}).empty();
}

void Patty::OnPhysicsStep()
{
	if (m_State != eState::ACTIVE) return;
	ShapeThrow();
	// After ShapeThrow, so that the caps already use the multipliers of a throw made in this very
	// step.
	for (size_t i = 0; i < m_Rigidbodies.size(); ++i) CapSpeed(i);
	m_AudioDelayTimer -= Time::PhysicsStep();
	NoticeLanding();
}

// As soon as the last piece has left the pan, all that lay on it fly off together.
void Patty::ShapeThrow()
{
	if (m_CachedFlipData.empty()) return;
	const Body2D& last = *m_Rigidbodies[m_CachedFlipData.back()];
	if (IsOnPan(last)) return;
	const glm::vec2 velocity = last.Velocity();
	// A slower patty keeps the speeds that physics gave it. The list is emptied either way, so a
	// throw is shaped once at most.
	if (glm::length(velocity) > MIN_FLIP_SPEED)
	{
		const auto& values = ZazuRazarConfigurationValues::Values().GamePlayValues;
		const MinMaxFloat range = GetSpeedRangeForDistance(glm::distance(glm::vec2(m_FlipperTip->Position()), glm::vec2(last.Owner().Position())));
		glm::vec2 direction = glm::normalize(velocity);
		// Only the sideways part is limited. If the range ends at 0.5, a throw with x 0.8 becomes
		// (0.5, 0.87), which is steeper but still of length 1.
		if (direction.x < range.Min) direction = Direction(range.Min);
		else if (direction.x > range.Max) direction = Direction(range.Max);
		for (size_t i = 0; i < m_CachedFlipData.size(); ++i)
		{
			// 0 for the leftmost piece and 1 for the rightmost: three pieces get 0, 0.5 and 1. A
			// single one takes 0, as there is nothing to divide by.
			const float ratio = m_CachedFlipData.size() > 1 ? float(i) / float(m_CachedFlipData.size() - 1) : 0;
			const glm::vec2 share = glm::mix(glm::vec2(values.PattyCloseVelXPerc, values.PattyCloseVelYPerc), glm::vec2(values.PattyFarVelXPerc, values.PattyFarVelYPerc), ratio);
			const size_t body = m_CachedFlipData[i];
			// The share bends the direction and also sets the speed: (0.9, 1) lets a piece fly at
			// 0.9 of the greatest speed. It is kept because CapSpeed holds the piece to the same
			// limit afterwards.
			m_MaxVelocityMultiplier[body] = share.x * share.y;
			m_Rigidbodies[body]->SetVelocity(Normalised(direction * share) * values.PattyMaxSpeed * m_MaxVelocityMultiplier[body]);
		}
	}
	m_CachedFlipData.clear();
}

// Finds the nearest entries on both sides, so m_FlipData needs no order. Beyond the outermost
// entries their own range holds, and with no entries -1 to 1 limits nothing.
MinMaxFloat Patty::GetSpeedRangeForDistance(float distance) const
{
	const FlipData* lower = nullptr;
	const FlipData* upper = nullptr;
	for (const FlipData& data : m_FlipData)
	{
		if (data.Distance <= distance && (!lower || data.Distance > lower->Distance)) lower = &data;
		if (data.Distance > distance && (!upper || data.Distance < upper->Distance)) upper = &data;
	}
	if (!lower) return upper ? upper->XSpeedRange : MinMaxFloat{-1, 1};
	if (!upper) return lower->XSpeedRange;
	// Entries at 1 with 0.2 to 0.4 and at 3 with 0.4 to 0.8 give 0.3 to 0.6 at a distance of 2.
	// The divisor is above 0, since lower is at most the distance and upper is beyond it.
	const float ratio = (distance - lower->Distance) / (upper->Distance - lower->Distance);
	return {glm::mix(lower->XSpeedRange.Min, upper->XSpeedRange.Min, ratio), glm::mix(lower->XSpeedRange.Max, upper->XSpeedRange.Max, ratio)};
}

void Patty::CapSpeed(size_t body)
{
	const glm::vec2 velocity = m_Rigidbodies[body]->Velocity();
	const float speed = glm::length(velocity), most = ZazuRazarConfigurationValues::Values().GamePlayValues.PattyMaxSpeed * m_MaxVelocityMultiplier[body];
	// Shortens the vector but keeps its direction: with a limit of 18, a speed of 36 is halved in
	// x and y.
	if (speed > most) m_Rigidbodies[body]->SetVelocity(velocity * (most / speed));
}

void Patty::NoticeLanding()
{
	const bool wasFlying = m_IsFlying;
	m_IsFlying = std::none_of(m_Rigidbodies.begin(), m_Rigidbodies.end(), [](const Ref<Body2D>& body) { return body->IsTouching(); });
	// Goes on only in the step of the first touch. m_IsFlying starts as true, so the drop from
	// above counts as a landing, too.
	if (!wasFlying || m_IsFlying) return;
	// Judged at the landing and kept until the next one, so the drawing doesn't turn round in
	// mid-air.
	m_IsTurnedOver = m_Rigidbodies[m_Rigidbodies.size() / 2]->Owner().Right().x < 0;
	if (Position().x < m_FlipperTip->Position().x) m_WasFlipped = false; // back on the pan: another chance
}

void Patty::Flash()
{
	// A flash that still runs would write the same colours as the new one.
	Tweens::Kill(this);
	Tween::Run(this, 1.f, FlashBrightness, FlashTime, [this](float light) { m_Visual->startColor = m_Visual->endColor = {light, light, light, 1}; }).Loops(2, LoopMode::YoYo);
}

bool Patty::IsAtRest() const
{
	const float threshold = ZazuRazarConfigurationValues::Values().GamePlayValues.PattyPlacedSpeedThreshold;
	return std::all_of(m_Rigidbodies.begin(), m_Rigidbodies.end(), [=](const Ref<Body2D>& body) { return body->IsAsleep() || glm::length(body->Velocity()) < threshold; });
}

void Patty::Place(SceneObject& parent)
{
	for (const auto& hinge : m_Hinges) hinge->SetEnabled(false);
	for (const auto& body : m_Rigidbodies) body->SetKinematic(true);
	for (const auto& listener : m_CollisionListeners) listener->OnValidCollision.RemoveAllOf(this);
	// OnPhysicsStep and OnLateFrame do nothing from here on. Otherwise UpdateVisual would put
	// world positions into a line that is local by then.
	m_State = eState::PLACED;
	m_Fatness = 0;
	UpdateVisual();

	// From now on the line lies still on its object, which can be squashed.
	const glm::vec3 center(Position(), Owner().Position().z);
	Picture().SetPosition(center);
	// Must follow the last UpdateVisual, which writes world positions: a point at x 5 around a
	// center at 4 becomes 1. From then on DrawnPoints gives local ones.
	for (glm::vec3& point : m_Points) point -= center;
	m_Visual->isLocal = true;
	m_Visual->SetPoints(m_Points);
	m_Snug->Owner().SetRotation(glm::quat_cast(DrawnCenter()));
	Owner().SetParent(&parent, Keep::World);
}

void Patty::ChangePhysicsMaterial(const Collider& like)
{
	for (const auto& body : m_Rigidbodies) body->Need<Collider>().SetSurface(like.Friction(), like.Bounce());
}

// The mean of all pieces, whereas Velocity asks the middle one alone. It divides by their number,
// so there must be at least one.
glm::vec2 Patty::Position() const
{
	glm::vec2 sum(0);
	for (const auto& body : m_Rigidbodies) sum += glm::vec2(body->Owner().Position());
	return sum / float(m_Rigidbodies.size());
}

glm::vec2 Patty::Velocity() const { return m_Rigidbodies[m_Rigidbodies.size() / 2]->Velocity(); }

glm::vec2 Patty::GetHighestPosition() const
{
	return (*std::max_element(m_Rigidbodies.begin(), m_Rigidbodies.end(), [](const Ref<Body2D>& a, const Ref<Body2D>& b) { return a->Owner().Position().y < b->Owner().Position().y; }))->Owner().Position();
}

float Patty::DistanceFromTip() const
{
	// Either end can be in front, as the patty may have turned over. A foremost piece at 3 that is
	// 0.9 wide reaches to 3.45; with the tip at 5 that leaves 1.55.
	const float front = std::max(m_Rigidbodies.front()->Owner().Position().x, m_Rigidbodies.back()->Owner().Position().x) + m_PieceWidth / 2;
	return m_FlipperTip->Position().x - front;
}

void Patty::OnPieceCollision(eCollisionType type)
{
	// While the pan pushes a flipped patty up, its pieces may touch it again; that is no landing
	// and stays silent.
	const bool isLeavingPan = type == eCollisionType::PAN && m_WasFlipped && !m_IsFlying;
	if (!m_CanPlayContactSFX || isLeavingPan) return;
	auto& audio = Radaz::Audio::AudioManager::Instance();
	// The bun's own sound doesn't wait for the delay, and the common one follows if the delay is
	// over. Then the patty is silent until the next Flip that finds a piece on the pan.
	if (type == eCollisionType::BUN)
	{
		m_CanPlayContactSFX = false;
		audio.PlaySFX(m_BunHitSFX);
	}
	if (m_AudioDelayTimer > 0) return;
	m_CanPlayContactSFX = false;
	audio.PlaySFX(m_PattyHitSFX);
	m_AudioDelayTimer = ContactSoundTime;
}

void Patty::OnLateFrame()
{
	if (m_State != eState::ACTIVE) return;
	const float step = Time::Frame() / FatteningTime;
	// The whole change takes 0.15 seconds: a frame of 0.03 adds or takes 0.2. A patty that merely
	// drops from above gets thinner, as it hasn't been flipped.
	m_Fatness = std::clamp(m_Fatness + (m_IsFlying && m_WasFlipped ? step : -step), 0.f, 1.f);
	UpdateVisual();
}

void Patty::UpdateVisual()
{
	const float end = m_PieceWidth / 2 + VISUAL_END_OFFSET;
	for (size_t i = 0; i < m_Rigidbodies.size(); ++i)
	{
		const glm::mat4 place = m_Rigidbodies[i]->Owner().DrawnMatrix();
		const glm::vec3 middle(place[3]), right = glm::normalize(glm::vec3(place[0]));
		if (i == 0) m_Points.front() = middle - right * end;
		m_Points[2 * i + 1] = middle;
		// A piece ends at its hinge to the next one; the last has none and gets the free end, 0.45
		// + 0.125 = 0.575 from its middle at a width of 0.9.
		m_Points[2 * i + 2] = i < m_Hinges.size() ? middle + right * m_Hinges[i]->Anchor().x : middle + right * end;
	}
	// All points have just been written anew, so the reversals don't add up from frame to frame.
	if (m_IsTurnedOver) std::reverse(m_Points.begin(), m_Points.end());
	m_Visual->startWidth = m_Visual->endWidth = glm::mix(m_LyingWidth, m_FlyingWidth, m_Fatness);
	m_Visual->SetPoints(m_Points);
	static constexpr std::array<const char*, 6> sprites{"meat", "lettuce", "cheese", "meat-air", "lettuce-air", "cheese-air"};
	// The names must stand in the order of ePattyType: the value 1 gives "lettuce", and 1 + 3
	// gives "lettuce-air".
	const char* sprite = sprites[size_t(m_Type) + (m_Fatness > 0.1f ? 3 : 0)];
	if (m_Sprite->sprite.name != sprite) m_Sprite->SetSprite(sprite);
}

glm::mat4 Patty::DrawnCenter() const
{
	// The two pieces around the middle, so at least two are needed: of four, those with index 1
	// and 2.
	const size_t half = m_Rigidbodies.size() / 2;
	const glm::vec3 left(m_Rigidbodies[half - 1]->Owner().DrawnMatrix()[3]), right(m_Rigidbodies[half]->Owner().DrawnMatrix()[3]);
	// Follows the drawn line, which runs the other way when the patty is turned over; so the face
	// turns with it.
	const glm::vec3 way = glm::normalize(m_IsTurnedOver ? left - right : right - left);
	return {glm::vec4(way, 0), glm::vec4(-way.y, way.x, 0, 0), glm::vec4(0, 0, 1, 0), glm::vec4((left + right) / 2.f, 1)};
}

}
