#pragma once
#include "../UIService.h"
#include "TransitionAsset.h"
#include <engine/core/Component.h>

namespace Radaz::UI::Transitions
{

// Comes and goes by movements that it shares with others. Its object stays active all the time.
//
//     <UIElementBehaviour _id="Toolbar" _showTransition="UI/SlideIn" _hideTransition="UI/SlideOut"/>
class UIElementBehaviour : public Component, public IUIElement
{
public:
	Event<UIElementBehaviour&> Shown, Hidden; // the movement has come to its end
	Event<> ShowTransitionStarted, HideTransitionStarted;

	const std::string& ID() const override { return _id; }
	void SetID(std::string id) { _id = std::move(id); }
	void Show() override { Start(m_ShowTransition, m_HideTransition, ShowTransitionStarted, _isShowRequested); }
	void Hide() override { Start(m_HideTransition, m_ShowTransition, HideTransitionStarted, _isHideRequested); }

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;
	void OnDestroy() override;

private:
	TransitionAsset* Prepare(const TransitionAsset* original);
	static void Start(TransitionAsset* wanted, TransitionAsset* other, const Event<>& started, bool& isRequested);
	void OnShown(TransitionAsset&) { Shown(*this); }
	void OnHidden(TransitionAsset&) { Hidden(*this); }

	std::string _id;
	Ref<TransitionAsset> _hideTransition, _showTransition;

	Ref<TransitionAsset> m_HideTransition, m_ShowTransition; // copies of its own
	bool _isHideRequested = false, _isShowRequested = false; // before there were any

	FIELDS(_id, _hideTransition, _showTransition)
};

// Knows by itself whether it is to be seen.
class ConditionalElementBehaviour : public UIElementBehaviour
{
public:
	void Refresh() { ShouldShow() ? Show() : Hide(); }

protected:
	virtual bool ShouldShow() const = 0;

	FIELDS()
};

}
