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
	ReplaceShader(Owner(), m_OldShader, m_NewShader);
	ChangeShaderMainColor(Owner(), MainColor);
}

void ShaderSwitcher::ReplaceShader(SceneObject& object, const Shader* oldShader, Shader* newShader)
{
	for (Renderer* renderer : object.GetAllBelow<Renderer>(true))
		if (renderer->SharedMaterial() && renderer->SharedMaterial()->Shader() == oldShader) renderer->OwnMaterial()->SetShader(newShader);
}

void ShaderSwitcher::ChangeShaderMainColor(SceneObject& object, const Color& color)
{
	for (Renderer* renderer : object.GetAllBelow<Renderer>(true))
		if (renderer->SharedMaterial() && renderer->SharedMaterial()->HasProperty("_Color")) renderer->OwnMaterial()->SetColor(color);
}

}
