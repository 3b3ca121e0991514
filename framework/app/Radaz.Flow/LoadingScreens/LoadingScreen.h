#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Parameters.h>

namespace Radaz::Flow::LoadingScreens
{

// Covers a change of view that takes long. This one is there at once and gone at once; others animate. The flow manager
// waits as long as it is busy.
class LoadingScreen : public Component
{
public:
	bool DeactivateAfterLoading = true;
	Event<> ShowDelegate, HideDelegate; // told once, then forgotten
	SharedParameters FlowParameters;    // of the action under way

	bool DestroyOnHidden() const { return _destroyOnHidden; }
	void SetDestroyOnHidden(bool isDestroyed) { _destroyOnHidden = isDestroyed; }
	virtual bool IsBusy() const { return _isBusy; }
	virtual void SetBusy(bool isBusy) { _isBusy = isBusy; }

	virtual void Show(const Callback<>& show, const SharedParameters& flowParameters);
	virtual void Hide(const Callback<>& hide);

protected:
	void OnDestroy() override;

	virtual void StartShowSequence() { OnShowSequenceStarted(); }
	virtual void OnShowSequenceStarted() { OnShown(); }
	virtual void StartHideSequence() { OnHidingSequenceStarted(); }
	virtual void OnHidingSequenceStarted() { OnHidden(); }
	virtual void OnShown();
	virtual void OnHidden();
	virtual void DestroyLoadingScreen() { Destroy(&Owner()); }

private:
	bool _destroyOnHidden = false;
	bool _isBusy = false;

	FIELDS(_destroyOnHidden, DeactivateAfterLoading)
};

}
