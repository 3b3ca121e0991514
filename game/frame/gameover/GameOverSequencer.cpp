/*
 * Runs the three sequences a game can show around its game-over screen: the payoff, a new skin and
 * the way back to the next round. Each Start method stores its callbacks and then calls a virtual
 * Play method, which has to end in OnSequenceDone. The skin sequences need the data given to
 * Initialize and are done at once without it.
 */
#include "GameOverSequencer.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <utility>

namespace RadazTrovapark
{

REGISTER(GameOverSequencer)

namespace
{

constexpr float UNLOCKED_SKIN_SEQUENCE_DURATION = 3.5f;
constexpr float FLASH_FADE_DURATION = 1.7f;
constexpr float ShrinkTime = 0.4f;

}

void GameOverSequencer::OnFrame() { m_GameOverSequenceTimer.Update(); }

void GameOverSequencer::Initialize(std::optional<UnlockVisualData> unlockData)
{
	m_UnlockData = std::move(unlockData);
	if (m_UnlockSequenceRoot) m_UnlockSequenceRoot->SetActive(false);
}

void GameOverSequencer::StartPayoffSequence(Callback<> onDone, Callback<> onShowGameOverUI)
{
	// Stored before playing, because the default payoff calls both of them immediately.
	m_OnDone = std::move(onDone);
	m_OnShowGameOverUI = std::move(onShowGameOverUI);
	PlayPayoffSequence();
}

void GameOverSequencer::StartUnlockSkinSequence(Callback<> onDone)
{
	m_OnDone = std::move(onDone);
	PlayUnlockSkinSequence();
}

void GameOverSequencer::StartReloadSequence(Callback<> onDone)
{
	m_OnDone = std::move(onDone);
	PlayReloadSequence();
}

void GameOverSequencer::PlayPayoffSequence()
{
	OnShowGameOverUI();
	OnSequenceDone();
}

void GameOverSequencer::PlayUnlockSkinSequence()
{
	if (!m_UnlockData) return OnSequenceDone();
	m_UnlockSequenceRoot->SetActive(true);
	// An earlier run may have left its handler here; with two of them the end would be reported
	// twice.
	m_GameOverSequenceTimer.OnDone.RemoveAllOf(this);
	m_GameOverSequenceTimer.OnDone.Add(this, &GameOverSequencer::OnSequenceDone);
	m_GameOverSequenceTimer.Start(UNLOCKED_SKIN_SEQUENCE_DURATION);
	m_FlashOverlay->OwnMaterial()->SetColor(Color::White);
	// The white is gone after 1.7 of the 3.5 seconds, which leaves 1.8 for a clear look at the
	// skin.
	Tween::Alpha(m_FlashOverlay->OwnMaterial(), 0, FLASH_FADE_DURATION);
	if (m_SkinBackgroundSprite) m_SkinBackgroundSprite->SetCurrentSprite(m_UnlockData->BackgroundSpriteName);
	m_SkinSprite->SwitchCollectionAndSprite(m_UnlockData->SkinAtlasData, m_UnlockData->SkinSpriteName);
	m_SkinName->SetKey(m_UnlockData->SkinLocalizationKey);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_UnlockData->UnlockSFXKey);
}

void GameOverSequencer::PlayReloadSequence()
{
	if (!m_UnlockData) return OnSequenceDone();
	Tween::Scale(m_UnlockSequenceRoot, 0, ShrinkTime).Ease(Ease::InBounce).OnComplete(this, &GameOverSequencer::OnSequenceDone);
}

// The member is emptied before the call, so a callback can start the next sequence and store a new
// one without losing it.
void GameOverSequencer::OnSequenceDone() { std::exchange(m_OnDone, {})(); }
void GameOverSequencer::OnShowGameOverUI() { std::exchange(m_OnShowGameOverUI, {})(); }

}
