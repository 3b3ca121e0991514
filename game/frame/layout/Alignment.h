#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Renderer.h>

// Puts its object at an edge, a corner or the middle of something that is seen, also when that has changed its size.
//
//     <AlignToRenderer m_Reference="#title" m_Anchor="LEFT" m_HardOffset="-50 -3 0" m_AlignOnStart="true"/>
class AlignToRenderer : public Component
{
public:
	enum class ePosition { CENTRE, TOP, BOTTOM, LEFT, RIGHT, UPPER_LEFT, UPPER_RIGHT, LOWER_LEFT, LOWER_RIGHT };

	void Realign();
	void SetHardOffset(glm::vec3 newHardOffset); // and realigns

protected:
	void OnWake() override;
	void OnStart() override;

private:
	bool m_AlignOnStart = false;
	Ref<Renderer> m_Reference;
	ePosition m_Anchor = ePosition::CENTRE;
	glm::vec3 m_HardOffset{0}; // grows along with the object
	glm::vec3 m_InitialScale{1};

	FIELDS(m_AlignOnStart, m_Reference, m_Anchor, m_HardOffset)
};

// Takes over the width or the height of another object's scale.
class AlignToScale : public Component
{
public:
	enum class eDimention { X_AXIS, Y_AXIS };

	void Realign();

protected:
	void OnStart() override;

private:
	bool m_AlignOnStart = false;
	Ref<SceneObject> m_TargetTransform;
	eDimention m_Dimention = eDimention::X_AXIS;
	bool m_UseLocalScale = true;
	glm::vec3 m_NewScale{1}; // of the other axes

	FIELDS(m_AlignOnStart, m_TargetTransform, m_Dimention, m_UseLocalScale, m_NewScale)
};

// Moves its object away from its place by half of what is seen beside it.
class RepositionToRenderer : public Component
{
public:
	enum class eOrientation { Top, Bottom, Left, Right, Top_Left, Top_Right, Bottom_Left, Bottom_Right };

	void Reposition(Renderer* newRenderer = nullptr); // none: the one before

protected:
	void OnWake() override;

private:
	Ref<Renderer> m_Renderer;
	glm::vec3 m_Offset{0};
	eOrientation m_OffsetDirection = eOrientation::Right;
	glm::vec3 m_OriginalPosition{0};

	FIELDS(m_Renderer, m_Offset, m_OffsetDirection)
};
