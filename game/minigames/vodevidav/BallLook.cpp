/*
 * Shows a ball as a flat picture that faces the camera while the ball itself rolls. Dress puts the
 * look back to its start for a colour, and the other calls play short tweens on the picture or the
 * flash. After each frame OnLateFrame undoes the ball's rotation, places the shadow and lets the
 * face lag behind the movement.
 */
#include "BallLook.h"
#include "SeenTable.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(BallLook)

namespace
{

constexpr float DrawnRadius = 50;
constexpr float ShadowBeside = 9;
constexpr float FrontOfCloth = -8.8f;             // nearer than that it waits beside the table
constexpr float SlideBySpeed = 1.2f, MostSlide = 7; // of its face
constexpr float SlideSpeed = 14;                  // part of the way in a second
constexpr float PopTime = 0.5f;
constexpr float SwollenSize = 1.3f, SettleTime = 0.3f;
constexpr int DESTRUCTION_BLINK_COUNT = 4;
constexpr float FlashStrength = 0.85f;
constexpr float HopHeight = 26, HopTime = 0.22f;

}

void BallLook::OnWake() { for (Gaze* gaze : m_FaceHolder->GetAllBelow<Gaze>(true)) m_Gazes.push_back(gaze); }

void BallLook::Dress(eBallColor color)
{
	// Tweens left from before would go on changing the scale, place or alpha that is set back
	// here.
	Tweens::Kill(m_Picture);
	Tweens::Kill(m_Flash.Get());
	m_Picture->SetActive(true);
	m_Picture->SetLocalScale(1);
	m_Picture->SetLocalPosition(glm::vec3(0));
	m_Flash->Owner().SetActive(false);
	const bool isBomb = color == eBallColor::BOMB;
	m_Bomb->SetActive(isBomb);
	m_Round->Owner().SetActive(!isBomb);
	m_FaceHolder->SetActive(!isBomb);
	// Otherwise the way from its former place would count as speed and push the face aside in the
	// first frame.
	m_LastPlace = Owner().Position();
	LookAt(nullptr);
	if (isBomb) return;
	m_Round->SwitchSprite("ball-" + std::string(ToneOf(color).name));
	// Set together with Rest(), so that Feel knows which face is shown.
	m_Feeling = "calm";
	m_Face->Rest();
	m_Character->Show(ToneOf(color).name);
}

void BallLook::Appear(float delay)
{
	Tween::Appear(m_Picture, 1, PopTime).After(delay).OnBegin([] { Radaz::Audio::AudioManager::Instance().PlaySFX("vodevidav/ball"); });
}

void BallLook::Melt(float seconds)
{
	// An appearance or squash under way must not touch the picture while it is hidden.
	Tweens::Kill(m_Picture);
	m_Picture->SetActive(false);
	m_Picture->SetLocalPosition(glm::vec3(0));
	Tween::Delay(m_Picture, seconds, {this, [this]
	{
		m_Picture->SetActive(true);
		m_Picture->SetLocalScale(SwollenSize);
		Tween::Scale(m_Picture, 1, SettleTime).Ease(Ease::OutBack);
	}});
}

void BallLook::Puff(float seconds)
{
	Feel("puffed");
	m_Flash->Owner().SetActive(true);
	m_Flash->SetAlpha(0);
	// Each loop goes one way, up or down. Over 2 seconds that makes four loops of 0.5, so two
	// flashes, and the last ends dark.
	Tween::To(m_Flash.Get(), [this] { return m_Flash->Alpha(); }, [this](float alpha) { m_Flash->SetAlpha(alpha); }, FlashStrength, seconds / DESTRUCTION_BLINK_COUNT)
		.Loops(DESTRUCTION_BLINK_COUNT, LoopMode::YoYo);
}

void BallLook::Squash() { Tween::PunchScale(m_Picture, {-0.2f, 0.2f, 0}, 0.3f, 2); }
// Left out while another tween moves the picture, so greetings don't add up or disturb an
// appearance.
void BallLook::Hop() { if (!Tweens::Any(m_Picture)) Tween::PunchMove(m_Picture, {0, HopHeight, 0}, HopTime, 1, 0); }

void BallLook::LookAt(SceneObject* target)
{
	if (target == m_Target.Get()) return;
	m_Target = target;
	for (const auto& gaze : m_Gazes) gaze->LookAt(target);
}

// A mood that is shown already isn't started again. Only a view of the name is kept, so its text
// has to live on, as a literal does.
void BallLook::Feel(std::string_view mood) { if (std::exchange(m_Feeling, mood) != mood) m_Face->Show(mood); }

void BallLook::OnLateFrame()
{
	const glm::mat4 ball = Owner().Parent()->DrawnMatrix();
	// The length of the first axis is the ball's scale; dividing by it leaves a pure rotation,
	// provided the scale is the same on all axes.
	const float size = glm::length(glm::vec3(ball[0]));
	Owner().SetLocalRotation(glm::inverse(glm::quat_cast(glm::mat3(ball) / size)) * FacingCamera());
	const glm::vec3 place(ball[3]);
	m_Shadow->SetActive(place.z > FrontOfCloth);
	m_Shadow->SetLocalScale(m_Picture->LocalScale() * glm::vec3(1, DepthSeen, 1));
	// The higher the ball, the further down its shadow. The height is turned into the picture's
	// units, in which a ball is 100 wide whatever its size.
	m_Shadow->SetLocalPosition({ShadowBeside, -place.y * HeightSeen * 2 * DrawnRadius / size, 0});
	SlideFace(place);
}

void BallLook::SlideFace(glm::vec3 place)
{
	const glm::vec3 way = place - std::exchange(m_LastPlace, place);
	// The floor under the frame time keeps a frame of length zero from dividing by zero.
	glm::vec2 slide = glm::vec2(way.x, way.z) / std::max(Time::Frame(), 0.001f) * SlideBySpeed;
	// Shortens only what is too long: a slide of 14 is halved to 7, one of 5 is multiplied by 1.
	slide *= MostSlide / std::max(glm::length(slide), MostSlide);
	m_FaceHolder->SetLocalPosition(glm::mix(m_FaceHolder->LocalPosition(), glm::vec3(slide, 0), std::min(SlideSpeed * Time::Frame(), 1.f)));
}

}
