#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark
{

// The theatre's curtain, which hangs behind the picture and is seen where a window is wider or taller than that.
class SideCurtain : public Component
{
public:
	static void Init(); // once, for all scenes

protected:
	void OnWake() override;

private:
	void Arrange();

	Ref<Camera> m_Camera; // sees the whole window, and nothing but the curtain

	FIELDS(m_Camera)
};

}
