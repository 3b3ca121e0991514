#pragma once
#include "UIButton.h"

namespace Radaz::UI::Components
{

// Changes how a button looks while it is pressed. It stands beside the button.
class UIButtonEffect : public Component
{
protected:
	void OnWake() override;
	void OnDestroy() override;

	virtual void OnButtonCancel() = 0;
	virtual void OnButtonDown() = 0;
	virtual void OnButtonFire() = 0;
	virtual void OnButtonUp() = 0;

	Ref<SceneObject> _target; // what it changes: the button's own object unless the scene says so
	Ref<UIButton> _button;

	FIELDS(_target)
};

// Another size while it is pressed: _downScale, or its own times _scaleByFactor.
class UIButtonScaleEffect : public UIButtonEffect
{
public:
	void ResetSize() { OnButtonUp(); }

protected:
	void OnWake() override;
	void OnButtonCancel() override { OnButtonUp(); }
	void OnButtonDown() override { _target->SetLocalScale(_downScale); }
	void OnButtonFire() override { OnButtonUp(); }
	void OnButtonUp() override { _target->SetLocalScale(_initialScale); }

private:
	glm::vec3 _downScale{1};
	bool _useScaleByFactor = false;
	float _scaleByFactor = 1;
	glm::vec3 _initialScale{1};

	FIELDS(_downScale, _useScaleByFactor, _scaleByFactor)
};

// Another size and another place.
class UIButtonScaleAndOffsetEffect : public UIButtonScaleEffect
{
protected:
	void OnWake() override;
	void OnStart() override;
	void OnButtonDown() override;
	void OnButtonUp() override;

private:
	enum class SetupTiming { Awake, Start, LateStart }; // when its place at rest is known; the last one a frame after start

	void TakePlace() { _initialPosition = _target->LocalPosition(); }

	glm::vec3 _offset{0};
	SetupTiming _setupTiming = SetupTiming::Awake;
	glm::vec3 _initialPosition{0};

	FIELDS(_offset, _setupTiming)
};

}
