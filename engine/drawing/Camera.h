#pragma once
#include "RenderTexture.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Few.h>
#include <engine/core/Geometry.h>
#include <engine/core/Layers.h>
#include <optional>

namespace Engine
{

// Looks along its object's forward direction and draws what it sees: onto the screen, or into a texture. Cameras draw in
// the order of their depth, then of their age, over a black screen.
//
//     <Camera isOrthographic="true" orthographicSize="683" depth="10" clears="Depth"/>
class Camera : public Component
{
public:
	enum class Clear { Color, Depth, Nothing }; // Color clears the depth too

	bool isOrthographic = false;
	float orthographicSize = 5;       // half of the height that is seen
	float fieldOfView = 60;           // from the lower to the upper edge, in degrees
	float nearPlane = 0.3f;
	float farPlane = 10000;
	Rectangle viewport{0, 0, 1, 1};   // its part of the screen
	float depth = 0;
	LayerMask layers;                 // that it draws
	Clear clears = Clear::Color;
	Color background = Color::Black;
	Ref<RenderTexture> target;        // none: the screen

	Camera();
	~Camera() override;

	float Aspect() const;             // width / height: that of the viewport, unless it was set
	void SetAspect(float aspect) { m_Aspect = aspect; }

	// On the screen, from its lower left corner, also while the camera draws into a texture.
	Rectangle PixelRectangle() const;

	void CopySettingsFrom(const Camera& other);
	void Render(); // once, now, whether it is switched on or not

	// Three ways to name a place: pixels of the screen, parts of the viewport from (0, 0) to (1, 1), and the world. The third
	// number of the first two is the distance from the camera along its view.
	glm::vec3 ScreenToViewport(glm::vec3 point) const;
	glm::vec3 ViewportToScreen(glm::vec3 point) const;
	glm::vec3 ViewportToWorld(glm::vec3 point) const;
	glm::vec3 WorldToViewport(glm::vec3 point) const;
	glm::vec3 ScreenToWorld(glm::vec3 point) const { return ViewportToWorld(ScreenToViewport(point)); }
	glm::vec3 WorldToScreen(glm::vec3 point) const { return ViewportToScreen(WorldToViewport(point)); }

	// What a finger touches in a flat game: m_Camera->PlaceAt(touch->position) lies where z is 0.
	glm::vec2 PlaceAt(glm::vec2 pixel) const;
	// And in a game in 3D, on a level floor of this height; none when it points above the horizon.
	std::optional<glm::vec3> PlaceOnFloor(glm::vec2 pixel, float height = 0) const;

	// Distances along it count from the camera's plane, so that hits in 2D and 3D can be compared.
	Ray ViewportRay(glm::vec2 point) const;
	Ray ScreenRay(glm::vec2 point) const { return ViewportRay(glm::vec2(ScreenToViewport({point, 0}))); }

	float PixelSizeAt(glm::vec3 point) const; // in the world

	static Few<Camera*> AllEnabled(); // in the order of drawing
	static Camera* ThatShows(int layer);      // the oldest one that does; none when nobody does

private:
	glm::vec2 HalfSizeAt(float distance) const; // of what is seen there

	float m_Aspect = 0;

	FIELDS(isOrthographic, orthographicSize, fieldOfView, nearPlane, farPlane, viewport, depth, layers, clears, background, target)
};

// On a camera's object: gets the picture when the camera has finished it, and draws what shall stand there instead, as a
// rule with Drawing::Copy.
struct IAfterRender
{
	virtual ~IAfterRender() = default;
	virtual void OnRendered(Texture& picture, RenderTexture* target) = 0; // none: the screen
};

}
