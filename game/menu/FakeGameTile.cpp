/*
 * Plays stretches of a single timeline on a tile that stands outside the wheel. Showing and hiding
 * differ in the stretch they pass to Play; OnFrame stops the timeline once that stretch is over,
 * and its Stopped event leads to Finish, which tells whoever waits. On the way, clips on the same
 * timeline call back into the tile to change its title, break its materials, shake it or pass an
 * event on to the owner.
 */
#include "FakeGameTile.h"
#include <engine/animation/Tween.h>
#include <game/frame/motion/TransformShake2D.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(FakeGameTile)
REGISTER(GameRevealAsset)

namespace
{

constexpr const char* USE_GLITCH = "USE_GLITCH";
constexpr const char* GLITCH_RATIO = "_GlitchRatio";

}

void FakeGameTile::OnWake()
{
	m_Timeline = &Need<Timeline>();
	m_Timeline->Stopped.Add(this, &FakeGameTile::Finish);
}

void FakeGameTile::SetupTile(const eGames& game, TileTag::eGameStatus status, bool initAnimation, const Callback<eTileEvent>& triggerEvent)
{
	m_TriggerEvent = triggerEvent;
	auto& tile = Need<OpenTile>();
	if (!initAnimation) return tile.Open(game, status, true);
	tile.Stand(game, status, true);
	// Stop and Evaluate put the tile into the pose at the beginning of the show stretch, so that
	// it doesn't appear finished before Show is called.
	m_Timeline->SetInitialTime(m_ShowAnimationValues.Min);
	m_Timeline->Stop();
	m_Timeline->Evaluate();
}

void FakeGameTile::Play(const Radaz::Types::MinMaxFloat& part, const Callback<>& onDone)
{
	Tweens::Kill(&Owner());
	m_Timeline->SetInitialTime(part.Min);
	// Stopping comes before the new end and callback are stored: a Stopped event raised here must
	// not use up the callback of the stretch that is about to begin.
	m_Timeline->Stop();
	m_CurrentAnimationEndTime = part.Max;
	m_OnAnimationDone = onDone;
	m_IsAnimating = true;
	m_Timeline->Play();
}

void FakeGameTile::OnFrame() { if (m_IsAnimating && m_Timeline->Time() >= m_CurrentAnimationEndTime) m_Timeline->Stop(); }

void FakeGameTile::Finish()
{
	// The flag and the callback are cleared before the call, so the callback may begin the next
	// stretch at once.
	if (std::exchange(m_IsAnimating, false) && Owner().IsActiveInHierarchy()) std::exchange(m_OnAnimationDone, {})(); // else the menu has been left
}

void FakeGameTile::PlayAnimationEndCallback()
{
	// The stretch itself plays on to its end; as the callback is taken out here, Finish can't tell
	// the same listener again.
	if (m_IsAnimating) std::exchange(m_OnAnimationDone, {})();
}

void FakeGameTile::SetTitle(TileTag::eGameStatus status) { Need<OpenTile>().SetStatus(status); }

void FakeGameTile::GlitchAll(bool enable)
{
	// Whatever was broken before is mended first, also when the glitch is switched on twice. A
	// shader that was swapped in stays; just its keyword goes.
	for (Material* material : m_TileMaterials) material->SetKeyword(USE_GLITCH, false);
	m_TileMaterials.clear();
	if (!enable) return;
	for (auto* renderer : Owner().GetAllBelow<MeshRenderer>())
	{
		Material* material = m_TileMaterials.emplace_back(renderer->OwnMaterial()).Get();
		if (!material->HasProperty(GLITCH_RATIO)) material->SetShader(Shader::Find("RadazTrovapark/UIGlitch"));
		material->EnableKeyword(USE_GLITCH);
	}
	// Hands over the present ratio at once instead of waiting for the timeline to animate the
	// field again.
	OnFieldsAnimated();
}

void FakeGameTile::OnFieldsAnimated()
{
	for (Material* material : m_TileMaterials) material->SetFloat(GLITCH_RATIO, m_GlitchRatio);
}

void FakeGameTile::StartShaking()
{
	for (auto* shake : Owner().GetAllBelow<TransformShake2D>()) shake->StartShake();
}

// ---- its timeline ----

namespace
{

class GameRevealBehaviour : public TimelineBehaviour
{
public:
	GameRevealBehaviour(FakeGameTile& tile, GameRevealAsset::eRevealSteps step, eTileEvent event) : m_FakeGameTile(&tile), m_RevealStep(step), m_Event(event) {}

	void OnFrame(float, float) override
	{
		using enum GameRevealAsset::eRevealSteps;
		// The timeline may call this on many frames, but a step such as a cheer must happen once,
		// so the first call uses it up.
		if (!m_FakeGameTile || std::exchange(m_HasFired, true)) return;
		switch (m_RevealStep)
		{
		case SET_LEAVING_SOON_TITLE: return m_FakeGameTile->SetTitle(TileTag::eGameStatus::LEAVING_SOON);
		case SET_COMING_SOON_TITLE: return m_FakeGameTile->SetTitle(TileTag::eGameStatus::COMING_SOON);
		case SET_NEW_GAME_TITLE: return m_FakeGameTile->SetTitle(TileTag::eGameStatus::NEW_GAME);
		case GLITCH_ALL_ON: return m_FakeGameTile->GlitchAll(true);
		case GLITCH_ALL_OFF: return m_FakeGameTile->GlitchAll(false);
		case PLAY_ANIMATION_END_CALLBACK: return m_FakeGameTile->PlayAnimationEndCallback();
		case START_TILE_SHAKE: return m_FakeGameTile->StartShaking();
		case TRIGGER_EVENT: return m_FakeGameTile->TriggerEvent(m_Event);
		}
	}

private:
	Ref<FakeGameTile> m_FakeGameTile;
	GameRevealAsset::eRevealSteps m_RevealStep;
	eTileEvent m_Event;
	bool m_HasFired = false;
};

}

std::unique_ptr<TimelineBehaviour> GameRevealAsset::CreatePlayable() { return std::make_unique<GameRevealBehaviour>(Need<FakeGameTile>(), m_RevealStep, m_Event); }

}
