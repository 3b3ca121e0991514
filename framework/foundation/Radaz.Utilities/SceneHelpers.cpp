#include "SceneHelpers.h"
#include <algorithm>

namespace Radaz::Utilities
{

REGISTER(EditorOnly)
REGISTER(RendererRatioToUV)
REGISTER(ShaderSwitcher)

void RendererRatioToUV::ApplyTiling()
{
	auto* renderer = Get<Renderer>();
	if (TexturePropertyName.empty() || !renderer || !renderer->SharedMaterial()) return;
	const glm::vec3 size = UseScaleInsteadOfBounds ? Owner().WorldScale() : renderer->WorldBounds().Size();
	const glm::vec2 scale = size.x > size.y ? glm::vec2(1, size.y / size.x) : glm::vec2(size.x / size.y, 1);
	renderer->OwnMaterial()->SetTextureScale(TexturePropertyName, scale);
}

void ShaderSwitcher::OnStart()
{
	m_Renderer = Get<Renderer>();
	if (m_Renderer) Apply();
}

void ShaderSwitcher::OnLateFrame()
{
	const Material* material = m_Renderer ? m_Renderer->SharedMaterial() : nullptr;
	if (!material || !material->Shader()) return;
	if (material->Color() != MainColor || material->Shader() != Shader::Find(NewShaderName)) Apply();
}

void ShaderSwitcher::Apply()
{
	const Shader* before = Shader::Find(OriginalShaderName);
	for (Renderer* renderer : Owner().GetAllBelow<Renderer>(true))
	{
		for (Material* material : renderer->SharedMaterials())
		{
			if (!material) continue;
			if (material->Shader() == before) material->SetShader(Shader::Find(NewShaderName));
			if (material->HasProperty("_Color")) material->SetColor(MainColor);
		}
	}
}

}
