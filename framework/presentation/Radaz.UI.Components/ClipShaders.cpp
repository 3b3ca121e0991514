#include "ClipShaders.h"
#include <engine/drawing/Renderer.h>
#include <engine/text/TextMesh.h>

namespace Radaz::UI::Components
{

namespace
{

Shader* Find(bool isVertical, bool isText)
{
	static constexpr std::string_view Names[] = {"Clip Width Alpha", "Clip Height Alpha", "Clipped Width 3D Text Shader", "Clipped Height 3D Text Shader"};
	return &Resources::Need<Shader>(fmt::format("Radaz Studios/{}", Names[isVertical + 2 * isText]));
}

}

void Clip(SceneObject& root, bool isVertical, float topOrLeft, float bottomOrRight)
{
	root.VisitBelow(true, [&](Component& component)
	{
		auto* renderer = dynamic_cast<Renderer*>(&component);
		Material* material = renderer && renderer->SharedMaterial() ? renderer->OwnMaterial() : nullptr;
		if (!material) return false;
		Shader* shader = Find(isVertical, renderer->Get<TextMesh>());
		if (material->Shader() != shader) material->SetShader(shader);
		material->SetFloat("_PositionTop", topOrLeft);
		material->SetFloat("_PositionBottom", bottomOrRight);
		return false;
	});
}

}
