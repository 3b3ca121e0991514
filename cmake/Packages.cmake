# A package is a folder with a CMakeLists.txt that says only what it builds on:
#
#   package(USES engine/core Radaz.Types  LIBRARIES SDL2::SDL2)
#
# All .cpp files in the folder (and in its subfolders that are no packages themselves) belong to it. It sees the
# headers of what it USES and of nothing else, so a wrong include does not compile. Headers are included as
# <engine/core/Component.h>, <Radaz.Flow/FlowManager.h>, <game/frame/TrovaparkView.h>.

# Framework packages go by their folder's own name, all others by their path from the top.
function(package_name folder result)
	file(RELATIVE_PATH path ${PROJECT_SOURCE_DIR} ${folder})
	string(REGEX REPLACE "^framework/[^/]+/" "" path ${path})
	set(${result} ${path} PARENT_SCOPE)
endfunction()

function(target_of name result)
	string(REPLACE "/" "." target ${name})
	set(${result} ${target} PARENT_SCOPE)
endfunction()

function(package)
	cmake_parse_arguments(THIS "" "" "USES;LIBRARIES" ${ARGN})
	if(THIS_UNPARSED_ARGUMENTS)
		message(FATAL_ERROR "package() in ${CMAKE_CURRENT_SOURCE_DIR}: unknown words ${THIS_UNPARSED_ARGUMENTS}")
	endif()
	package_name(${CMAKE_CURRENT_SOURCE_DIR} name)
	target_of(${name} target)

	file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp)
	file(GLOB_RECURSE inner_packages CONFIGURE_DEPENDS */CMakeLists.txt)
	foreach(inner ${inner_packages})
		get_filename_component(inner ${inner} DIRECTORY)
		list(FILTER sources EXCLUDE REGEX "^${inner}/")
	endforeach()

	# The only folder in the package's include path holds one link: the package itself.
	set(include_folder ${PROJECT_BINARY_DIR}/include/${target})
	get_filename_component(link_folder ${include_folder}/${name} DIRECTORY)
	file(MAKE_DIRECTORY ${link_folder})
	file(CREATE_LINK ${CMAKE_CURRENT_SOURCE_DIR} ${include_folder}/${name} SYMBOLIC)

	set(used_targets)
	foreach(used ${THIS_USES})
		target_of(${used} used_target)
		list(APPEND used_targets ${used_target})
	endforeach()
	if(sources)
		add_library(${target} OBJECT ${sources})
		target_include_directories(${target} PUBLIC ${include_folder})
		target_link_libraries(${target} PUBLIC ${used_targets} ${THIS_LIBRARIES})
		target_precompile_headers(${target} REUSE_FROM precompiled)
	else()
		add_library(${target} INTERFACE)
		target_include_directories(${target} INTERFACE ${include_folder})
		target_link_libraries(${target} INTERFACE ${used_targets} ${THIS_LIBRARIES})
	endif()
	set_property(GLOBAL APPEND PROPERTY PACKAGES ${target})
	set_property(GLOBAL PROPERTY USED_BY_${target} ${used_targets})
endfunction()

# Everything that the named packages need, themselves included.
function(with_all_used result)
	set(found)
	set(open ${ARGN})
	while(open)
		list(POP_FRONT open next)
		if(NOT next IN_LIST found)
			if(NOT TARGET ${next})
				message(FATAL_ERROR "There is no package ${next}")
			endif()
			list(APPEND found ${next})
			get_property(used GLOBAL PROPERTY USED_BY_${next})
			foreach(each ${used})
				if(NOT TARGET ${each})
					message(FATAL_ERROR "${next} uses ${each}, and there is no such package")
				endif()
			endforeach()
			list(APPEND open ${used})
		endif()
	endwhile()
	set(${result} ${found} PARENT_SCOPE)
endfunction()

# program(NAME SOURCES files USES packages): without USES it holds all packages, and so every registered class.
function(program name)
	cmake_parse_arguments(THIS "" "" "SOURCES;USES;LIBRARIES" ${ARGN})
	if(THIS_USES)
		set(wanted)
		foreach(used ${THIS_USES})
			target_of(${used} used_target)
			list(APPEND wanted ${used_target})
		endforeach()
	else()
		get_property(wanted GLOBAL PROPERTY PACKAGES)
	endif()
	with_all_used(packages ${wanted})
	add_executable(${name} ${THIS_SOURCES})
	target_link_libraries(${name} PRIVATE ${packages} ${THIS_LIBRARIES})
	target_precompile_headers(${name} REUSE_FROM precompiled)
	set_target_properties(${name} PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR})
endfunction()

# makes_data(NAME COMMENT text ARGUMENTS words): the program NAME turns its part of assets/ into data, at every build. It
# knows itself what has changed: by contents, for a file that was moved or taken from a backup has an old date.
function(makes_data name)
	cmake_parse_arguments(THIS "" "COMMENT" "ARGUMENTS" ${ARGN})
	add_custom_target(${name}-data ALL COMMAND ${name} ${THIS_ARGUMENTS} COMMENT ${THIS_COMMENT} VERBATIM)
endfunction()

# Gives Main.cpp a TOOL_VERSION that changes with the tool's own code and these files, for programs that keep results: what
# an older version of the program made is out of date.
function(knows_its_version)
	file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
	list(APPEND sources ${ARGN})
	set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${sources})
	foreach(source ${sources})
		file(SHA256 ${source} hash)
		string(APPEND version ${hash})
	endforeach()
	string(MD5 version "${version}")
	set_source_files_properties(Main.cpp PROPERTIES COMPILE_DEFINITIONS TOOL_VERSION="${version}")
endfunction()
