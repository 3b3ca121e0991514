#pragma once
#include "DidadAvuroPlayerVisualController.h"

namespace RadazTrovapark::DidadAvuro
{

// The jelly. A finger pulls it tall or wide, and it stays so.
class DidadAvuroPlayer : public Component
{
public:
	void Init();
	void SetStretchable(bool isStretchable);
	void SetRatio(float ratio);      // 0: tall, 0.5: as it is by itself, 1: wide
	float Ratio() const { return m_Ratio; }
	glm::vec2 Size() const { return m_VisualController->SizeAt(m_Ratio); }
	static float FullDragLength();   // pixels that a finger goes from one end to the other

	void SetHeight(float height);    // above the track
	DidadAvuroPlayerVisualController& Visuals() const { return *m_VisualController; }

protected:
	void OnInput() override;

private:
	Ref<DidadAvuroPlayerVisualController> m_VisualController;

	float m_Ratio = 0.5f;
	bool m_IsStretchable = false;
	int m_Finger = -1;               // none
	float m_PreviousYDragPosition = 0;

	FIELDS(m_VisualController)
};

}
