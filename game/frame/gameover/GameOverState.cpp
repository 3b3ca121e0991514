/*
 * Brings in the board and panels of the chosen game-over state and starts its host, celebration
 * and sound. AssignContext has to come before Initialize, which colours the board, folds it up and
 * moves the panels out of the picture with paused tweens. Once the board has opened, its tween
 * starts those of the panels, and the last panel to arrive calls OnGameOverUIAppeared. OnBegin
 * starts the host's sequence and the celebration separately from that chain.
 */
#include "GameOverState.h"
#include "GameOverContext.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Audio/BreakOff.h>
#include <Radaz.Colors/HSLColor.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.Sprites/RadazSpriteAtlasData.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/core/Numbers.h>
#include <engine/particles/ParticleSystem.h>

namespace RadazTrovapark::GameOver
{

using Radaz::Audio::AudioManager;
using Radaz::Colors::HSLColor;
using Radaz::Sprites::RadazSprite;
using Radaz::Sprites::RadazSpriteAtlasData;

namespace
{

constexpr float UI_SLIDE_TIME = 0.25f;
constexpr float LayoutTime = 0.4f;
constexpr float Overshoot = 0.6f; // they come from far away
constexpr float SameFamily = 25; // degrees between hues
constexpr float Dark = 0.5f;
constexpr float UpTime = 1; // until the host has come up
constexpr float GlitchTime = 0.5f;
const Color HostCoat = Color::FromHex(0xEF20B7);

bool AreAlike(const Color& own, const Color& other)
{
	const HSLColor one(own), two(other);
	// Hues lie on a circle, so 350 and 10 are 20 degrees apart and count as alike. A colour
	// without saturation, such as white or grey, has no real hue and never does.
	return two.S() > 0 && std::abs(AngleNear(one.H(), two.H()) - one.H()) < SameFamily;
}

Bounds GetRendererBounds(const SceneObject& anchor)
{
	Bounds bounds;
	// Empty bounds are left out so that they can't distort the box around the visible parts.
	for (const Renderer* renderer : anchor.GetAllBelow<Renderer>()) if (!renderer->WorldBounds().IsEmpty()) bounds.Add(renderer->WorldBounds());
	return bounds;
}

// Both parameters are taken by value, because the routine goes on after Prepare has returned. The
// host may be gone by the time the last picture is there, hence the check.
Routine ShowWhenThere(Ref<SceneObject> host, std::vector<Wait> pictures)
{
	for (const Wait& picture : pictures) co_await picture;
	if (host) host->SetActive(true);
}

}

void GameOverState::AssignContext(Radaz::Patterns::States::Context& context)
{
	State::AssignContext(context);
	StateId = m_GameOverStateId;
	m_GameOverContext = dynamic_cast<GameOverContext*>(&context);
}

void GameOverState::OnBegin()
{
	State::OnBegin();
	StartSequence();
	Celebrate();
	AudioManager::Instance().PlaySFX(m_SequenceSFX);
}

// In all colours but the game's own, which would be lost on the board.
void GameOverState::Celebrate()
{
	const auto isLost = [own = eGames::GetStageColor(m_GameOverContext->GameId())](const Color& color) { return AreAlike(own, color); };
	for (const auto& object : m_Celebration)
	{
		// The colours are sorted out before the object becomes active, so no particle starts in
		// one that would be lost. They are removed from the particle system itself and don't come
		// back.
		for (auto* particles : object->GetAllBelow<ParticleSystem>(true)) std::erase_if(particles->colors, isLost);
		object->SetActive(true);
	}
}

// The game's own, if that can be seen on the dark plate.
Color GameOverState::ZeroColor() const
{
	const Color own = eGames::GetStageColor(m_GameOverContext->GameId());
	// A colour is dark if even its strongest channel is below 0.5: (0.2, 0.1, 0.4) becomes (0.6,
	// 0.55, 0.7), halfway to white.
	return std::max({own.r, own.g, own.b}) < Dark ? Blend(own, Color::White, 0.5f) : own;
}

void GameOverState::Prepare(Timeline& host)
{
	for (const auto& disc : m_HostDiscs) disc->SetActive(AreAlike(eGames::GetStageColor(m_GameOverContext->GameId()), HostCoat));
	std::map<const RadazSpriteAtlasData*, std::vector<std::string>> sprites;
	// The names are grouped by atlas, so that each atlas is asked once for all the pictures the
	// host needs from it.
	for (const auto* each : host.Owner().GetAllBelow<RadazSprite>(true)) if (each->AtlasData()) sprites[each->AtlasData()].push_back(each->CurrentSprite());
	std::vector<Wait> pictures;
	for (const auto& [atlas, names] : sprites) pictures.push_back(atlas->LoadLater(names));
	m_GameOverContext->StartRoutine(ShowWhenThere(&host.Owner(), std::move(pictures)));
}

void GameOverState::Play(Timeline& host)
{
	// Doesn't wait for the pictures Prepare has asked for; the host is switched on here in any
	// case.
	host.Owner().SetActive(true);
	host.Play();
}

void GameOverState::PlayRobot(Timeline& host)
{
	Play(host);
	// The host must have an Animator below him; the ClipPlayer beside it is optional, and without
	// one only the glitch is triggered.
	auto* moves = host.Owner().GetBelow<Animator>();
	Sequence glitch(moves);
	glitch.Interval(UpTime).Call([moves] { moves->SetTrigger("Glitch0"); });
	auto* laugh = moves->Get<ClipPlayer>();
	if (laugh) glitch.Call([laugh] { laugh->Stop(); }).Interval(GlitchTime).Call([laugh] { laugh->Play(); }); // each of its mouths would break the picture in another way
}

void GameOverState::Initialize(const eGameOverState& state, int)
{
	Owner().SetActive(IsFor(state));
	if (!IsFor(state))
	{
		// A state that isn't shown counts as done from the start and gets neither tweens nor a
		// board.
		IsDone = true;
		return;
	}
	SetupGameOverUITransition();
	SetupLayoutBackground();
}

// The panels wait outside of the picture.
void GameOverState::SetupGameOverUITransition()
{
	const Camera& camera = m_GameOverContext->Camera();
	// The visible height grows with the distance from the camera: at a field of view of 60 degrees
	// and a depth of 10 it is 2 * tan(30) * 10, about 11.5.
	const float heightPerDepth = 2 * std::tan(glm::radians(camera.fieldOfView) / 2);
	const auto height = [&](const SceneObject& anchor) { return heightPerDepth * (anchor.Position().z - camera.Owner().Position().z); };
	const auto width = [&](const SceneObject& anchor) { return height(anchor) * camera.Aspect(); };

	// Half the panel's own width is added to a whole picture width, so that its near edge is
	// outside too. The three panels start 0, 0.125 and 0.25 seconds after the board has opened.
	m_TopAnchorTween = SlideIn(*m_TopAnchor, Axis::X, -width(*m_TopAnchor) - GetRendererBounds(*m_TopAnchor).HalfSize().x, 0).Ease(Ease::OutBack, Overshoot);
	m_MiddleAnchorTween = SlideIn(*m_MiddleAnchor, Axis::X, width(*m_MiddleAnchor) + GetRendererBounds(*m_MiddleAnchor).HalfSize().x, UI_SLIDE_TIME / 2).Ease(Ease::OutBack, Overshoot);
	if (m_BottomAnchor)
		m_BottomAnchorTween = SlideIn(*m_BottomAnchor, Axis::Y, -height(*m_BottomAnchor) - GetRendererBounds(*m_BottomAnchor).HalfSize().y, UI_SLIDE_TIME)
			.Ease(m_GameOverContext->BottomCurve());
	(m_BottomAnchor ? m_BottomAnchorTween : m_MiddleAnchorTween).OnComplete(this, [this] { OnGameOverUIAppeared(); });
}

Tween GameOverState::SlideIn(SceneObject& anchor, Axis axis, float from, float delay) const
{
	glm::vec3 position = anchor.Position();
	// Puts the starting coordinate into the position and keeps the old one as the target, so the
	// panel ends where the scene has placed it.
	const float place = std::exchange(position[int(axis)], from);
	anchor.SetPosition(position);
	return Tween::Move(&anchor, axis, place, UI_SLIDE_TIME).After(delay).Paused();
}

// The context lets it open.
void GameOverState::SetupLayoutBackground()
{
	auto& background = m_GameOverContext->LayoutBackground();
	background.SetColor(eGames::GetStageColor(m_GameOverContext->GameId()).WithAlpha(background.Alpha()));
	SceneObject& board = background.Owner();
	const glm::vec3 scale = board.LocalScale();
	// The full width is read before this, as the tween below needs it as its target.
	board.SetLocalScale({0, scale.y, scale.z});
	Tween::Scale(&board, Axis::X, scale.x, LayoutTime).Ease(Ease::OutBounce).Paused().OnComplete(this, &GameOverState::StartGameOverUITransition);
}

void GameOverState::StartGameOverUITransition()
{
	AudioManager::Instance().PlaySFX(m_PanelsSFX);
	for (Tween* tween : {&m_TopAnchorTween, &m_MiddleAnchorTween, &m_BottomAnchorTween}) tween->Play();
}

void GameOverState::FallSilent() const
{
	// Only sources playing this state's own clip are broken off; other effects go on.
	for (AudioSource* source : AudioManager::Instance().SFXAudioSourceList())
		if (source->IsPlaying() && source->Clip() == m_SequenceSFX) Radaz::Audio::BreakOff(*source);
}

void GameOverState::OnViewClosed()
{
	// The view can close while panels are still on their way.
	for (Tween* tween : {&m_TopAnchorTween, &m_MiddleAnchorTween, &m_BottomAnchorTween}) tween->Kill();
}

}
