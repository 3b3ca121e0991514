#pragma once
#include "../Assets/VideoResource.h"
#include <engine/drawing/Camera.h>
#include <engine/drawing/MeshRenderer.h>

namespace Radaz::Videos::Output
{

// Where a film is seen: a component beside its RadazVideoPlayer. It has a place of some size, into which the film is fitted
// as its VideoResource says.
class VideoTarget : public Component
{
public:
	void Show(Texture& film, Assets::VideoAspectRatio aspectRatio); // when its first picture is there
	virtual void Refresh(Texture&) {}                               // when another one is
	virtual void Hide() = 0;

protected:
	virtual glm::vec2 GetTargetSize() const = 0;
	virtual void SetScaledSize(Texture& film, glm::vec2 size) = 0;
};

// A mesh round its object. A player that has no other target takes this one.
class MeshRendererVideoTarget : public VideoTarget
{
public:
	void Hide() override { Need<MeshRenderer>().SetEnabled(false); }

protected:
	void AddNeeded() override;
	void OnWake() override { Hide(); }
	glm::vec2 GetTargetSize() const override { return m_Size; }
	void SetScaledSize(Texture& film, glm::vec2 size) override;

private:
	glm::vec2 m_Size{768, 1366};

	FIELDS(m_Size)
};

// Behind all that a camera shows, or before it. The camera has to draw the object's layer.
class CameraVideoTarget : public MeshRendererVideoTarget
{
public:
	enum class CameraPlane { FarClip, NearClip };

protected:
	glm::vec2 GetTargetSize() const override;
	void SetScaledSize(Texture& film, glm::vec2 size) override;
	void OnWake() override;
	void OnLateFrame() override;

private:
	float Distance() const;

	Ref<Camera> _camera; // none: the interface's
	float _cameraAlpha = 1;
	CameraPlane _cameraPlane = CameraPlane::FarClip;

	FIELDS(_camera, _cameraAlpha, _cameraPlane)
};

// A texture that others show, as often as they like. It takes the size that the film has in it.
class RenderTextureVideoTarget : public VideoTarget
{
public:
	RenderTexture* TargetTexture() const { return _texture; }
	void SetTargetTexture(RenderTexture* texture);
	void Refresh(Texture& film) override;
	void Hide() override { if (_texture) _texture->Clear(); }

protected:
	void OnWake() override { SetTargetTexture(_texture); }
	glm::vec2 GetTargetSize() const override { return m_Place; }
	void SetScaledSize(Texture& film, glm::vec2 size) override;

private:
	Ref<RenderTexture> _texture;
	glm::vec2 m_Place{}; // the size that it came with

	FIELDS(_texture)
};

}
