/*
 * Ties the marble game to the round calls of its base view. The controller plays the round and
 * reports the player's fall through a callback, while the view forwards the calls and looks after
 * the beginner's hint.
 */
#pragma once
#include "ZeziDadediGameController.h"
#include <game/frame/TrovaparkView.h>
#include <game/frame/hints/HintManager.h>

namespace RadazTrovapark::ZeziDadedi
{

// Marble Bump: marbles push each other off discs in space.
class ZeziDadediView : public CustomCameraView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZEZI_DADEDI; }
	std::string CameraTag() const override { return "ZeziDadediCamera"; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

protected:
	void OnFrame() override;

private:
	// Also called when no hint is shown, as by LoseFocus.
	void EndHint();

	Ref<ZeziDadediGameController> m_GameController;
	Ref<Hints::HintManager> m_Hint;

	FIELDS(m_GameController, m_Hint)
};

}
