#pragma once
#include <Radaz.TouchInput/Components/TouchArea.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::VodevIdav
{

// The finger that aims. Above the ball it points to where the shot shall go, below it pulls the cue back like a slingshot.
class VodevIdavInput : public Radaz::TouchInput::Components::TouchArea
{
public:
	Event<glm::vec2> OnFingerDownOrMoved; // the direction, in pixels
	Event<> OnFingerUp;

	glm::vec3 FiringPosition() const { return m_InverseDirectionThreshold->Position(); }
	float CalculateMaxForceScreenDistance(glm::vec3 from, glm::vec3 to) const;

	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent& touch) override { if (!touch.IsThumb) OnFingerUp(); }

protected:
	void OnWake() override;

private:
	Ref<SceneObject> m_InverseDirectionThreshold; // the ball that is shot lies there
	bool m_HandleMultiTouch = true, ShouldCancelPreviousTouches = true;
	Ref<Camera> m_GameCamera;

	FIELDS(m_InverseDirectionThreshold, m_HandleMultiTouch, ShouldCancelPreviousTouches, m_GameCamera)
};

}
