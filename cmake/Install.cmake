# cmake --install build/release [--prefix FOLDER]
# The folders are fixed relative to each other, because the client finds its resources from its own location.
install(PROGRAMS $<TARGET_FILE:client> DESTINATION bin RENAME trading-client)
install(TARGETS webengine sound DESTINATION lib/trading-client)
# Not in share/: below ~/.local that folder has the trader's settings.
install(DIRECTORY resources DESTINATION lib/trading-client PATTERN README.md EXCLUDE)
install(FILES resources/images/application.svg DESTINATION share/icons/hicolor/scalable/apps RENAME trading-client.svg)
install(SCRIPT cmake/DesktopEntry.cmake)
