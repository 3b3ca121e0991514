/*
 * Gives the renderers of an object tree a clipping shader and the two places to cut at. The
 * simpler Clip picks the pair of shaders for the direction and hands over to the other, which does
 * the work on each renderer's own material.
 */
#include "ClipShaders.h"
#include <engine/drawing/Renderer.h>
#include <engine/text/TextMesh.h>

namespace Radaz::UI::Components
{

void Clip(SceneObject& root, bool isVertical, float topOrLeft, float bottomOrRight)
{
	if (isVertical) Clip(root, ClipShader::Height, ClipShader::TextHeight, topOrLeft, bottomOrRight);
	else Clip(root, ClipShader::Width, ClipShader::TextWidth, topOrLeft, bottomOrRight);
}

void Clip(SceneObject& root, std::string_view shader, std::string_view textShader, float topOrLeft, float bottomOrRight)
{
	Shader* const forPictures = Shader::Find(shader);
	Shader* const forTexts = Shader::Find(textShader);
	root.VisitBelow(true, [&](Component& component)
	{
		auto* renderer = dynamic_cast<Renderer*>(&component);
		Material* material = renderer && renderer->SharedMaterial() ? renderer->OwnMaterial() : nullptr;
		if (!material) return false;
		// A text takes the picture shader when no text shader is found; if neither is found, the
		// material keeps its shader but still gets the two values.
		Shader* const fitting = forTexts && renderer->Get<TextMesh>() ? forTexts : forPictures;
		if (fitting && material->Shader() != fitting) material->SetShader(fitting);
		// For a cut across the width, these same two names carry the left and the right.
		material->SetFloat("_PositionTop", topOrLeft);
		material->SetFloat("_PositionBottom", bottomOrRight);
		return false;
	});
}

}
