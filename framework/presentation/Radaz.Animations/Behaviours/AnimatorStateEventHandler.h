#pragma once
#include "AnimatorBehaviour.h"

namespace Radaz::Animations::Behaviours
{

// Answers an AnimatorStateEventInvoker, which it finds by its id, also when the animator is shown later or gets another
// controller. Derive from it and override what matters; the scene says on="OnStateEnter OnStateExit".
class AnimatorStateEventHandler : public Component
{
public:
	Engine::Animator* Animator() const { return _animator; }
	void SetAnimator(Engine::Animator* animator);

protected:
	virtual void OnStateEntered(AnimatorBehaviour& /*sender*/, const AnimatorStateEventArgs& /*args*/) {}
	virtual void OnStateUpdated(AnimatorBehaviour& /*sender*/, const AnimatorStateEventArgs& /*args*/) {}
	virtual void OnStateExited(AnimatorBehaviour& /*sender*/, const AnimatorStateEventArgs& /*args*/) {}

	void OnEnable() override;
	void OnDisable() override { StopListening(); }

private:
	void Listen();
	void StopListening();

	Ref<Engine::Animator> _animator; // none: the one on its object
	std::string _behaviourID;
	std::vector<StateMachineBehaviourFlags> on;

	FIELDS(_animator, _behaviourID, on)
};

}
