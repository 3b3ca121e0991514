#pragma once
#include "../Utilities/CanvasElementEvents.h"
#include <engine/canvas/LayoutElement.h>
#include <engine/animation/Ease.h>

namespace Radaz::UI
{

// A part of a list that opens and closes: what lies below it moves away and comes back. Its content needs a mask.
//
//     <object name="Languages"><VUIExpandableLayoutElement _matchContentHeight="true" _closedWidth="704" _openedWidth="704" _toggleObjects="#languages"/><RectMask/>
//         <object id="languages" name="Rows"> ...
class VUIExpandableLayoutElement : public LayoutElement
{
public:
	Event<> OpenStarted, Opened, Closed; // Closed also comes when a layout has found it closed

	void Open();
	void Close();
	bool IsOpen() const { return Preferred(1) > 0 && Preferred(1) == _openedHeight; }
	bool IsClosed() const { return Preferred(1) == Unset || Preferred(1) == _closedHeight; }
	void UpdateConstraints(); // after its content has changed: finds out anew how large it is when it is open

	// The largest width and the largest height that any of them wants, once the root is laid out.
	static glm::vec2 GetMaxPreferredSize(const std::vector<RectTransform*>& rectTransforms, RectTransform& root);

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;
	void OnFrame() override;

private:
	void MoveTo(float share, float seconds, Ease ease, void (VUIExpandableLayoutElement::*end)());
	void Show(float share);
	void EndOpening() { Opened(); }
	void EndClosing();
	void OnLayoutCompleted();

	bool _matchContentWidth = false, _matchContentHeight = false; // else it opens to the size below
	Ease _closeEaseType = Ease::InQuad;
	float _closeDuration = 0.25f; // seconds
	float _closedHeight = 0, _closedWidth = 300;
	Ease _openEaseType = Ease::OutQuad;
	float _openDuration = 0.25f;
	float _openedWidth = 300, _openedHeight = 300;
	std::vector<Ref<SceneObject>> _toggleObjects; // are there only while it isn't closed

	float m_LeavesFree = 0; // if it says so: it opens as far as leaves this much of the window's height to the rows around it
	float m_FittedInto = 0; // the window's height

	float m_Share = 0; // of the way from closed to open

	FIELDS(_matchContentWidth, _matchContentHeight, _closeEaseType, _closeDuration, _closedHeight, _closedWidth, _openEaseType, _openDuration, _openedWidth, _openedHeight,
		_toggleObjects, m_LeavesFree)
};

}
