#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/core/Event.h>
#include <engine/drawing/MeshRenderer.h>
#include <optional>

namespace RadazTrovapark
{

// What a game shows of its own between the end of a round and the game-over screen, and how it shows a new skin. Games derive
// it and say when the screen may come:
//
//     class TangramPayoffSequence : public GameOverSequencer
//     {
//         void PlayPayoffSequence() override { Tween::Delay(this, 1.2f, [this] { OnShowGameOverUI(); OnSequenceDone(); }); }
//     };
//
//     auto* sequence = Copy(*m_PayoffSequence);
//     sequence->Initialize();
//     EndLevel(7, true, sequence);
class GameOverSequencer : public Component
{
public:
	struct UnlockVisualData
	{
		std::string BackgroundSpriteName;
		Ref<Radaz::Sprites::RadazSpriteAtlasData> SkinAtlasData;
		std::string SkinSpriteName, SkinLocalizationKey, UnlockSFXKey;
	};

	virtual void Initialize(std::optional<UnlockVisualData> unlockData = {});

	// Each callback comes at most once.
	void StartPayoffSequence(Callback<> onDone, Callback<> onShowGameOverUI);
	void StartUnlockSkinSequence(Callback<> onDone);
	void StartReloadSequence(Callback<> onDone); // before the next round

	virtual SceneObject* Hero() { return nullptr; } // who jumps for joy beside the level's number; none: the game's usual one

protected:
	void OnFrame() override;

	virtual void PlayPayoffSequence();
	virtual void PlayUnlockSkinSequence();
	virtual void PlayReloadSequence();
	virtual void OnSequenceDone();
	virtual void OnShowGameOverUI();

	std::optional<UnlockVisualData> m_UnlockData;
	Radaz::Utilities::Timer m_GameOverSequenceTimer;

private:
	Ref<SceneObject> m_UnlockSequenceRoot;
	Ref<Radaz::Sprites::RadazSprite> m_SkinBackgroundSprite, m_SkinSprite;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_SkinName;
	Ref<MeshRenderer> m_FlashOverlay;
	Callback<> m_OnDone, m_OnShowGameOverUI;

	FIELDS(m_UnlockSequenceRoot, m_SkinBackgroundSprite, m_SkinSprite, m_SkinName, m_FlashOverlay)
};

}
