/*
 * Fits a texture's tiling to the shape of its renderer, and keeps the materials below an object on
 * another shader and colour. The tiling is worked out only when ApplyTiling is called. The
 * switcher looks at one renderer's material each late frame, and goes through all renderers again
 * when that differs.
 */
#include "SceneHelpers.h"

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
	// The longer side keeps 1 and the other gets its share: 4 by 2 gives (1, 0.5), 2 by 4 gives
	// (0.5, 1).
	const glm::vec2 scale = size.x > size.y ? glm::vec2(1, size.y / size.x) : glm::vec2(size.x / size.y, 1);
	renderer->OwnMaterial()->SetTextureScale(TexturePropertyName, scale);
}

void ShaderSwitcher::OnStart()
{
	m_OldShader = Shader::Find(OriginalShaderName);
	m_NewShader = Shader::Find(NewShaderName);
	m_Renderer = Get<Renderer>();
	if (m_Renderer) Apply();
}

void ShaderSwitcher::OnLateFrame()
{
	const Material* material = m_Renderer ? m_Renderer->SharedMaterial() : nullptr;
	if (!material || !material->Shader()) return;
	if (material->Color() != MainColor || material->Shader() != m_NewShader) Apply();
}

void ShaderSwitcher::Apply()
{
	for (Renderer* renderer : Owner().GetAllBelow<Renderer>(true))
	{
		std::vector<Ref<Material>> materials = renderer->SharedMaterials();
		for (Ref<Material>& each : materials)
		{
			const bool isOld = each && each->Shader() == m_OldShader, hasColor = each && each->HasProperty("_Color");
			if (!isOld && !hasColor) continue;
			// One in m_Own is changed in place, so that calling this again doesn't copy the
			// copies.
			if (std::ranges::find(m_Own, each) == m_Own.end()) m_Own.push_back(each = Material::New(*each));
			if (isOld) each->SetShader(m_NewShader);
			if (hasColor) each->SetColor(MainColor);
		}
		if (materials != renderer->SharedMaterials()) renderer->SetSharedMaterials(std::move(materials));
	}
}

}
