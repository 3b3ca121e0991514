/*
 * Converts between screen pixels, viewport parts and world places, and hands registration and
 * drawing to Stage. Screen conversions rest on PixelRectangle, world conversions on HalfSizeAt,
 * which covers both projections. Rays are built from ViewportToWorld, and the two place finders
 * cut such a ray with a plane.
 */
#include "Camera.h"
#include "Drawing.h"
#include "Stage.h"
#include <algorithm>

namespace Engine
{

REGISTER(Camera)

Camera::Camera() { Stage::Enter(*this); }
Camera::~Camera() { Stage::Leave(*this); }
Few<Camera*> Camera::AllEnabled() { return Stage::Cameras(); }
Camera* Camera::ThatShows(int layer) { return Stage::CameraThatShows(layer); }

float Camera::Aspect() const
{
	// Zero means not set, so the shape is worked out anew at each call: half the width of an 800
	// by 400 target gives 0.5 * 800 / 400 = 1.
	if (m_Aspect > 0) return m_Aspect;
	if (target) return viewport.width * float(target->Width()) / (viewport.height * float(target->Height()));
	const Rectangle pixels = PixelRectangle();
	return pixels.height > 0 ? pixels.width / pixels.height : 1;
}

Rectangle Camera::PixelRectangle() const
{
	const glm::vec2 screen(Drawing::ScreenSize());
	return {viewport.x * screen.x, viewport.y * screen.y, viewport.width * screen.x, viewport.height * screen.y};
}

void Camera::CopySettingsFrom(const Camera& other)
{
	isOrthographic = other.isOrthographic;
	orthographicSize = other.orthographicSize;
	fieldOfView = other.fieldOfView;
	nearPlane = other.nearPlane;
	farPlane = other.farPlane;
	viewport = other.viewport;
	depth = other.depth;
	layers = other.layers;
	clears = other.clears;
	background = other.background;
	target = other.target;
	// The raw field, not Aspect(), so that an unset one stays unset in the copy.
	m_Aspect = other.m_Aspect;
}

void Camera::Render() { Stage::Draw(*this); }

glm::vec3 Camera::ScreenToViewport(glm::vec3 point) const
{
	const Rectangle pixels = PixelRectangle();
	return {(point.x - pixels.x) / pixels.width, (point.y - pixels.y) / pixels.height, point.z};
}

glm::vec3 Camera::ViewportToScreen(glm::vec3 point) const
{
	const Rectangle pixels = PixelRectangle();
	return {pixels.x + point.x * pixels.width, pixels.y + point.y * pixels.height, point.z};
}

glm::vec2 Camera::HalfSizeAt(float distance) const
{
	const float halfHeight = isOrthographic ? orthographicSize : distance * std::tan(glm::radians(fieldOfView) * 0.5f);
	return {halfHeight * Aspect(), halfHeight};
}

float Camera::PixelSizeAt(glm::vec3 point) const
{
	const float distance = glm::dot(point - Owner().Position(), Owner().Forward());
	// The near plane as least distance keeps the size positive for points beside or behind the
	// camera.
	return 2 * HalfSizeAt(std::max(distance, nearPlane)).y / std::max(PixelRectangle().height, 1.f);
}

glm::vec3 Camera::ViewportToWorld(glm::vec3 point) const
{
	const glm::vec2 aside = (glm::vec2(point) * 2.f - 1.f) * HalfSizeAt(point.z);
	return Owner().Position() + Owner().Rotation() * glm::vec3(aside, point.z);
}

glm::vec3 Camera::WorldToViewport(glm::vec3 point) const
{
	const glm::vec3 seen = glm::inverse(Owner().Rotation()) * (point - Owner().Position());
	const glm::vec2 half = HalfSizeAt(seen.z);
	// Behind a perspective camera both seen.z and half are negative, so x and y can still fall
	// within 0 to 1; only a negative z tells.
	return {seen.x / half.x * 0.5f + 0.5f, seen.y / half.y * 0.5f + 0.5f, seen.z};
}

Ray Camera::ViewportRay(glm::vec2 point) const
{
	if (isOrthographic) return {ViewportToWorld({point, 0}), Owner().Forward()};
	const glm::vec3 from = Owner().Position();
	// At distance 0 all points of a perspective view fall together in the camera, so the direction
	// is taken at 1.
	return {from, glm::normalize(ViewportToWorld({point, 1}) - from)};
}

glm::vec2 Camera::PlaceAt(glm::vec2 pixel) const
{
	const Ray ray = ScreenRay(pixel);
	return glm::vec2(ray.At(-ray.origin.z / ray.direction.z));
}

std::optional<glm::vec3> Camera::PlaceOnFloor(glm::vec2 pixel, float height) const
{
	const Ray ray = ScreenRay(pixel);
	const float distance = (height - ray.origin.y) / ray.direction.y;
	// Negative means the floor lies behind; a level ray divides by zero, which isfinite turns
	// away. From height 10 with direction.y -0.5, floor 0 is 20 away.
	return distance >= 0 && std::isfinite(distance) ? std::optional(ray.At(distance)) : std::nullopt;
}

}
