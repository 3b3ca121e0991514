#pragma once
#include "SceneTransition.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>

namespace RadazTrovapark::Transitions
{

// The curtain between screens. To hide the screen is to cover it, to show it is to uncover it. Screens hide it before they
// close, and the next one shows it:
//
//     SceneTransitionManager::Instance().HideScreenHex({this, &GameView::Close});
//
// All who wait are called once it is done, also when somebody else has turned it round meanwhile.
class SceneTransitionManager : public Radaz::Patterns::Singleton::SingletonComponent<SceneTransitionManager>
{
public:
	static constexpr std::string_view SCENE_TRANSITION_PATH = "Prefabs/Transitions/SceneTransition";
	static constexpr float DEFAULT_TRANSITION_TIME = 0.5f;

	void HideScreenFade(const Callback<>& onDone = {}, float timeToHide = DEFAULT_TRANSITION_TIME) { m_Transition->HideScreenFade(timeToHide, onDone); }
	void HideScreenHex(const Callback<>& onDone = {}, float timeToHide = DEFAULT_TRANSITION_TIME) { m_Transition->HideScreenHex(timeToHide, onDone); }
	void ShowScreenFade(const Callback<>& onDone = {}, float timeToShow = DEFAULT_TRANSITION_TIME) { m_Transition->ShowScreenFade(timeToShow, onDone); }
	void ShowScreenHex(const Callback<>& onDone = {}, float timeToShow = DEFAULT_TRANSITION_TIME) { m_Transition->ShowScreenHex(timeToShow, onDone); }
	void HideScreenImmediate() { m_Transition->HideScreenImmediate(); }
	void ShowScreenImmediate() { m_Transition->ShowScreenImmediate(); }

	bool IsScreenHidden() const { return m_Transition->IsScreenHidden(); }
	bool IsHidingScreen() const { return m_Transition->IsHidingScreen(); } // just now
	void SetColor(const Color& color) { m_Transition->SetColor(color); } // of the hexagons: that of the game which they hide

protected:
	void Initialize() override;

private:
	Ref<SceneTransition> m_Transition;
};

}
