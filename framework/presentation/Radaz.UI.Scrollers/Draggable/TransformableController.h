#pragma once
#include <Radaz.Patterns/Observer/Observer.h>
#include <Radaz.TouchInput/Components/TouchableComponent.h>
#include <engine/audio/AudioClip.h>
#include <engine/drawing/Camera.h>

namespace Radaz::UI::Scrollers::Draggable
{

enum class TransformType { Draggable, Rotatable, Scalable, All, None };
enum class TransformableTouchStates { TouchStart, TouchMove, TouchEnd, TouchFail };

// A piece that a finger moves, and that a second one anywhere on the screen turns and resizes. One piece at a time is held. It
// needs a collider; observers are told a TransformableTouchStates.
class TransformableController : public Patterns::Observer::Subject, public TouchInput::ITouchable
{
public:
	float MinScaleRatio = 0.5f, MaxScaleRatio = 2;
	Radaz::TouchInput::TouchPriority TouchPriority = Radaz::TouchInput::TouchPriority::Medium;
	bool SwallowsTouches = true, HandleMultipleTouch = true;
	TransformType Type = TransformType::All;
	bool IsEnabled = true;
	Ref<AudioClip> SfxTouchBegin, SfxTouchEnd;
	Ref<Engine::Camera> Camera; // none: the main one
	Ref<TouchInput::ITouchable> DraggableObject; // hears of the touches, too, and may refuse them

	// What the ratio 1 means: the size that it has when it wakes, unless another one is given.
	bool UseLocalScaleAtStart = true;
	glm::vec3 StartingLocalScale{1};
	bool UseLossyScale = false; // it is the size in the world, whatever the piece lies in
	bool IsZScaleEnabled = true;

	bool IsDraggable() const { return Is(TransformType::Draggable); }
	bool IsRotatable() const { return Is(TransformType::Rotatable); }
	bool IsScalable() const { return Is(TransformType::Scalable); }
	bool IsHeld() const { return m_First >= 0; }
	bool IsUsingTwoFingers() const { return m_Second >= 0; }
	const glm::vec3& CurrentTouchedPosition() const { return m_CurrentTouchedPosition; } // of the first finger, in the world; also where it has left it
	float CurrentScaleRatio() const { return m_Ratio; } // 1: as it was made
	float UnclampedScaleRatio() const { return m_UnclampedRatio; } // as the fingers would have it
	void SetTransformableScale(float ratio);
	void ClearTouches();
	void UpdateTouchHandlerProperties(); // after a change of its priority, or of how it takes touches

	bool OnTouchBegan(const TouchInput::TouchEvent& touch) override;
	void OnTouchMoved(const TouchInput::TouchEvent& touch) override;
	void OnTouchEnded(const TouchInput::TouchEvent& touch) override;

protected:
	void OnWake() override;
	void OnStart() override;
	void OnFrame() override;
	void OnDestroy() override;

private:
	bool Is(TransformType type) const { return Type == type || Type == TransformType::All; }
	glm::vec2 PlaceOf(int finger) const;
	void KeepPlaceOf(const TouchInput::TouchEvent& touch) { m_CurrentTouchedPosition = Camera->ScreenToWorld({touch.Position, 0}); }
	static int OtherFinger(int than);
	void Begin(); // counts from here on
	void Follow(); // it looks for itself, also at fingers that are not on it

	std::unique_ptr<TouchInput::Components::TouchableComponent> m_Touch;
	glm::vec3 m_CurrentTouchedPosition{0};
	float m_Ratio = 1, m_UnclampedRatio = 1;
	int m_First = -1, m_Second = -1; // fingers

	// As the fingers came down.
	glm::vec2 m_FirstAt{0}, m_Between{1, 0}, m_FromFirst{0};
	float m_RatioThen = 1, m_TurnThen = 0;

	FIELDS(MinScaleRatio, MaxScaleRatio, TouchPriority, SwallowsTouches, HandleMultipleTouch, Type, IsEnabled, SfxTouchBegin, SfxTouchEnd, Camera, UseLocalScaleAtStart,
		StartingLocalScale, UseLossyScale, IsZScaleEnabled)
};

}
