#pragma once
#include "Asset.h"
#include "SceneObject.h"
#include "Values.h"
#include <filesystem>
#include <memory>

// Scenes, templates and data assets as text. An element is an object, a copy of a template, or a component; attributes
// are its fields:
//
//     <scene uses="RadazTrovapark.DozevOrez">          whose classes are meant when others have the same name
//       <object name="DozevOrez">
//         <DozevOrezView m_Fish="#fish"/>              "#id": that object, or its component, as the field's type asks
//         <object id="fish" position="-140 0 -2"/>
//         <copy of="Prefabs/UI/RoundL" id="swim" layer="GUI">
//           <UIButton _touchPriority="Interface6"/>    changes a component of the template, or adds one; one of a derived class
//                                                      takes the place of the template's, and its fields
//           <in path="Icon"> ... </in>                 the same for an object below it
//         </copy>
//       </object>
//     </scene>
//
// Many of a kind are written once:
//
//     <object name="Ray" id="ray" count="8" stepTurn="45"/>         Ray1 to Ray8, each turned by 45 degrees more; with step="94 0"
//                                                                  they stand in a row. A list with "#ray*" holds them all.
//
// Objects know the attributes name, id, active, position, angles, turn, scale, order (among their siblings), layer and tag. One
// that names no layer takes that of what it stands below. Every component knows enabled="false". A template is one object
// between <template> and </template>. Mistakes are errors that name file and line.
namespace Engine
{

void ReadScene(const std::filesystem::path& file);               // into the scene being built
SceneObject* ReadTemplate(const std::filesystem::path& file);
std::unique_ptr<DataAsset> ReadDataAsset(const std::filesystem::path& file);

// For packages with files of their own form: the function gets the root element, and what it finds wrong with any part
// (ValueSource::Fail) names file and line, too.
void ReadXml(const std::filesystem::path& file, std::string_view rootName, const std::function<void(const ValueSource& root)>& read);

}
