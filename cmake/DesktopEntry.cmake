# Run by `cmake --install`, which knows the final prefix. The entry names the program with its whole path, because a new
# ~/.local/bin is in nobody's PATH before the next login.
get_filename_component(prefix "${CMAKE_INSTALL_PREFIX}" ABSOLUTE)
set(program "${prefix}/bin/trading-client")
if(program MATCHES "[^A-Za-z0-9_/.+-]")
  set(program "\"${program}\"")  # only then: xdg-open takes quotes for a part of the name
endif()
set(applications "${prefix}/share/applications")
configure_file("${CMAKE_CURRENT_LIST_DIR}/../packaging/trading-client.desktop.in"
               "$ENV{DESTDIR}${applications}/trading-client.desktop" @ONLY)

# Launch links work once the desktop's database has the entry. A package does this when it is installed.
find_program(update_database update-desktop-database)
if(update_database AND "$ENV{DESTDIR}" STREQUAL "")
  execute_process(COMMAND "${update_database}" "${applications}")
endif()
