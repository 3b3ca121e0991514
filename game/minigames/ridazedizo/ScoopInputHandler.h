#pragma once
#include <Radaz.TouchInput/Components/TouchArea.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::RidazEdizo
{

// The finger that leads the magnet, anywhere on the picture and behind all buttons. Places are in pixels. Of several fingers each
// would lead it.
class ScoopInputHandler : public Radaz::TouchInput::Components::TouchArea
{
public:
	Event<glm::vec2> OnFingerBegin, OnFingerMoved;
	Event<> OnFingerEnd;

	void RegisterInput();
	void UnRegisterInput() { EndTouching(); }

	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override { OnFingerMoved(touch.Position); }
	void OnTouchEnded(const TouchEvent&) override { OnFingerEnd(); }

protected:
	void OnWake() override { RegisterInput(); }

private:
	Radaz::TouchInput::TouchPriority m_TouchPriority = Radaz::TouchInput::TouchPriority::Lowest;
	bool m_SwallowsTouches = true, m_UseMultiTouches = true, m_CancelPreviousTouches = false; // as of its TouchHandler

	FIELDS(m_TouchPriority, m_SwallowsTouches, m_UseMultiTouches, m_CancelPreviousTouches)
};

}
