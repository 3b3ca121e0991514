/*
 * Plays the scenes of the paint drop: a dive for a move, a ride on a wave or a slip at the end of
 * a level. Each scene begins with Appear, which stops the one before and puts all parts back. The
 * steps follow one another through OnComplete: Dive leads to Land, Slip to FallOver. Slip uses the
 * place and the colour that the last dive left behind. Leave clears the picture.
 */
#include "Diver.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::Zoda
{

REGISTER(Diver)

namespace
{

constexpr float Size = 0.66f, LargeSize = 0.95f;
constexpr float DropTime = 0.18f, StandsFor = 0.4f, MeltTime = 0.14f;
constexpr float Gone = 0.001f;
constexpr float FirstBubble = 0.5f, NextBubble = 0.14f; // seconds
constexpr glm::vec3 SurfFrom{-470, -300, 0}, SurfTo{-130, 96, 0}; // onto the crest
constexpr float SlipsToSide = 130, SlipsBy = 230, LowestSlip = -220; // units
constexpr float SlipTime = 0.5f, SkidLength = 390;
constexpr float FarthestLanding = 284; // from the middle: it doesn't hide half behind the picture's edge

constexpr glm::vec3 Scaled(float x, float y) { return {x, y, 1}; }

}

void Diver::Appear(const Color& colour)
{
	// A Land that still runs would otherwise hide the drop in the middle of the next scene.
	for (const Object* each : {&Owner(), m_Drop.Get(), m_Splash.Get()}) Tweens::Kill(each);
	for (const auto& sprite : m_Paint) sprite->SetColor(colour);
	Owner().SetLocalScale(PoolScale());
	m_Drop->SetActive(true);
	m_Drop->SetLocalPosition(glm::vec3(0));
	m_Splash->SetActive(false);
	m_Stars->SetActive(false);
	m_Board->SetActive(false);
	m_Skid->SetActive(false);
	PutGogglesOn();
	ShowFace("drop-pupil", "drop-grin");
}

void Diver::ShowFace(const char* eyes, const char* mouth)
{
	for (const auto& eye : m_Eyes) eye->SwitchSprite(eyes);
	m_Mouth->SwitchSprite(mouth);
}

// ---- a move ----

void Diver::Dive(glm::vec3 from, glm::vec3 to, const Color& colour)
{
	Appear(colour);
	const float depth = Owner().Position().z;
	// Only the sideways place is limited: a disc at 350 is met at 284. The depth stays the diver's
	// own.
	m_LandsAt = {std::clamp(to.x, -FarthestLanding, FarthestLanding), to.y, depth};
	Owner().SetPosition({from.x, from.y, depth});
	const glm::vec2 way(m_LandsAt - from);
	// Unturned, the drop points up, hence the 90 degrees: a way straight up gives 0, one to the
	// right gives -90.
	m_Drop->SetLocalAngles({0, 0, glm::degrees(std::atan2(way.y, way.x)) - 90});
	m_Drop->SetLocalScale(Scaled(Size * 0.5f, Size * 0.8f));
	Tween::Scale(m_Drop, Scaled(Size * 0.85f, Size * 1.2f), DropTime / 2);
	Tween::Move(&Owner(), m_LandsAt, DropTime).Ease(Ease::OutSine).OnComplete(this, &Diver::Land);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_DiveSFX);
}

void Diver::Land()
{
	Splash();
	Tweens::Kill(m_Drop);
	m_Drop->SetLocalAngles(glm::vec3(0));
	m_Drop->SetLocalScale(Scaled(Size * 1.3f, Size * 0.7f));
	Tween::Scale(m_Drop, Scaled(Size, Size), 0.25f).Ease(Ease::OutBack);
	// Starts at 0.4 seconds, when the 0.25 seconds of springing back are over, so the two don't
	// pull at the same scale.
	Tween::Scale(m_Drop, Scaled(Size * 1.4f, Gone), MeltTime).After(StandsFor).Ease(Ease::InBack).OnComplete(this, [this] { m_Drop->SetActive(false); });
}

void Diver::Splash()
{
	m_Drops->At(Owner().Position());
	Tweens::Kill(m_Splash);
	m_Splash->SetActive(true);
	m_Splash->SetLocalScale(0.2f);
	Tween::Scale(m_Splash, Size, 0.1f);
	Tween::Vanish(m_Splash, 0.15f).After(0.3f).Ease(Ease::InQuad);
}

// ---- how a level ends ----

void Diver::Surf(const Color& colour, int bubbles)
{
	Appear(colour);
	m_Board->SetActive(true);
	ShowFace("drop-joy", "drop-grin");
	m_Sea->SetActive(true);
	m_Sea->GetBelow<Radaz::Sprites::RadazSprite>(true)->SetColor(colour);
	m_Sea->SetLocalScale(Scaled(1, Gone));
	// A Leave that hasn't finished would switch the sea off under the surfer.
	Tweens::Kill(m_Sea);
	Tween::Scale(m_Sea, 1, 0.6f).Ease(Ease::OutBack);
	const glm::vec3 depth(0, 0, Owner().Position().z);
	const glm::vec3 crest = SurfTo * PoolScale();
	Owner().SetPosition(SurfFrom * PoolScale() + depth);
	m_Drop->SetLocalScale(LargeSize);
	m_Drop->SetLocalAngles({0, 0, 50});
	Tween::Move(&Owner(), Axis::X, crest.x, 0.8f).Ease(Ease::OutSine);
	Tween::Move(&Owner(), Axis::Y, crest.y, 0.8f).Ease(Ease::OutBack);
	Tween::Turn(m_Drop, 12, 0.8f);
	// The ride takes 0.8 seconds, so the bow begins once the crest is reached.
	Tween::Scale(m_Drop, Scaled(LargeSize * 1.1f, LargeSize * 0.85f), 0.18f).After(0.9f).Loops(4, LoopMode::YoYo); // bows
	// Bubbles come at 0.5, 0.64, 0.78 seconds and so on; with 0 there are none.
	for (int i = 0; i < bubbles; ++i) Tween::Delay(this, FirstBubble + float(i) * NextBubble, [this]
	{
		m_Bubbles->Emit(1);
		Radaz::Audio::AudioManager::Instance().PlaySFX(m_BubblesSFX);
	});
}

void Diver::Slip()
{
	// Keeps the colour it has. m_Paint must not be empty.
	Appear(m_Paint.front()->Color());
	ShowFace("drop-pupil", "drop-oops");
	m_Drop->SetLocalAngles(glm::vec3(0));
	m_Drop->SetLocalScale(Size);
	// Appear has stopped the dive, so the rest of the way is made up here. It takes less than the
	// 0.25 seconds after which FallOver reads the position.
	Tween::Move(&Owner(), m_LandsAt, 0.1f); // it may still have been on its way
	Tween::Scale(m_Drop, LargeSize, 0.25f).Ease(Ease::OutBack).OnComplete(this, &Diver::FallOver);
}

// It slides across the board, to the side where more room is.
void Diver::FallOver()
{
	const glm::vec2 from(Owner().Position());
	const float side = from.x > 0 ? -1 : 1;
	// The height is taken back to unscaled units for the limits, then scaled again. At scale 1, a
	// start at (100, 50) leads to (-130, -180); from a height of -50, the -280 is held at -220.
	const glm::vec2 to = glm::vec2(side * SlipsToSide, std::clamp(from.y / PoolScale() - SlipsBy, LowestSlip, -LowestSlip)) * PoolScale(), way = to - from;
	ShowFace("drop-spiral", "drop-aah");
	LoseGoggles(side);
	m_Skid->SetActive(true);
	m_Skid->SetPosition({from, m_Skid->Position().z});
	m_Skid->SetLocalAngles({0, 0, glm::degrees(std::atan2(way.y, way.x))});
	m_Skid->SetLocalScale(Scaled(Gone, 1));
	// The skid grows along with the slide to the length of the way: 325 units make a scale of
	// 0.83.
	Tween::Scale(m_Skid, Axis::X, glm::length(way) / SkidLength, SlipTime).Ease(Ease::OutQuad);
	Tween::Turn(m_Drop, -96 * side, 0.3f).Ease(Ease::OutBack);
	Tween::Move(&Owner(), glm::vec3(to, Owner().Position().z), SlipTime).Ease(Ease::OutQuad).OnComplete(this, [this]
	{
		Splash();
		m_Stars->SetActive(true);
	});
}

void Diver::LoseGoggles(float side)
{
	// Taken off the drop but left where they are seen, the goggles fly their own way while the
	// drop turns over.
	m_Goggles->SetParent(&Owner(), Keep::World);
	Tween::MoveLocal(m_Goggles, {side * 170, 150, m_Goggles->LocalPosition().z}, SlipTime).Ease(Ease::OutBack);
	Tween::Turn(m_Goggles, -385 * side, SlipTime).Relative();
}

void Diver::PutGogglesOn()
{
	// Their flight has to stop first, or it would carry them off again after they are back on the
	// drop.
	Tweens::Kill(m_Goggles);
	m_Goggles->SetParent(m_Drop, Keep::Local);
	m_Goggles->SetLocalPosition(m_GogglesPlace);
	m_Goggles->SetLocalAngles(glm::vec3(0));
	m_Goggles->SetLocalScale(1);
}

void Diver::Leave()
{
	// The diver itself is in the list because the waiting bubbles of Surf belong to it.
	for (const Object* each : std::initializer_list<const Object*>{this, &Owner(), m_Drop.Get(), m_Sea.Get()}) Tweens::Kill(each);
	m_Stars->SetActive(false);
	m_Skid->SetActive(false);
	// Back on the drop, the goggles go when it vanishes.
	PutGogglesOn();
	Tween::Vanish(m_Drop, 0.2f);
	Tween::Scale(m_Sea, Scaled(1, Gone), 0.3f).Ease(Ease::InQuad).OnComplete(this, [this] { m_Sea->SetActive(false); });
}

}
