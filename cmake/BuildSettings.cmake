# What is chosen when a build is made, read by data/build_settings.h.
# Change one with `cmake -D BRISUNDAL_STORE=Myket build`; see all of them with `cmake -LH build`.

set(BRISUNDAL_STORE GooglePlay CACHE STRING "App store: CafeBazaar, Myket, GooglePlay, AppStore or Velmora")
set(BRISUNDAL_LANGUAGE English CACHE STRING "Language of a first start: English, Local (Persian), Arabic or Turkish")
set(BRISUNDAL_SERVER RouteBased CACHE STRING "Server that the build is meant for, a BuildSettings::Server")
set(BRISUNDAL_LIVEOPS_URL "" CACHE STRING "Address of downloaded content, for test builds with another server than RouteBased")
set(BRISUNDAL_ROUTE_ENDPOINTS "https://route-1.brisundal.example;https://route-2.brisundal.example"
  CACHE STRING "Addresses of the route service")
set(BRISUNDAL_OWN_HOSTS "brisundal.example" CACHE STRING "Hosts of our own pages, which may be told the player's token")
set(BRISUNDAL_PLATFORM_WEB "https://velmora.example" CACHE STRING "Origin of the pages of the studio's platform")
set(BRISUNDAL_PLATFORM_API "https://api.velmora.example/api" CACHE STRING "Address of the platform's API")
set(BRISUNDAL_PLATFORM_DEV_WEB "https://dev.velmora.example" CACHE STRING "Origin of its pages in development mode")
set(BRISUNDAL_PLATFORM_DEV_API "https://api.dev.velmora.example/api" CACHE STRING "Address of its API in development mode")
set(BRISUNDAL_AD_NETWORK AgencyOne CACHE STRING "The name by which the server knows the first ad network")
set(BRISUNDAL_CERTIFICATE_AUTHORITY "" CACHE FILEPATH "PEM file that our game servers are checked against; empty: the device's own")

set(folder ${CMAKE_BINARY_DIR}/settings)
set(files ${folder}/BuildSettings.json)
set(authority "")
if(BRISUNDAL_CERTIFICATE_AUTHORITY)
  configure_file(${BRISUNDAL_CERTIFICATE_AUTHORITY} ${folder}/authority.pem COPYONLY)
  list(APPEND files ${folder}/authority.pem)
  set(authority ":/authority.pem")
endif()
list(JOIN BRISUNDAL_ROUTE_ENDPOINTS "\", \"" endpoints)
list(JOIN BRISUNDAL_OWN_HOSTS "\", \"" hosts)
file(CONFIGURE OUTPUT ${folder}/BuildSettings.json @ONLY CONTENT [[{
  "store": "@BRISUNDAL_STORE@",
  "language": "@BRISUNDAL_LANGUAGE@",
  "server": "@BRISUNDAL_SERVER@",
  "liveopsUrl": "@BRISUNDAL_LIVEOPS_URL@",
  "routeEndpoints": ["@endpoints@"],
  "ownHosts": ["@hosts@"],
  "platform": { "web": "@BRISUNDAL_PLATFORM_WEB@", "api": "@BRISUNDAL_PLATFORM_API@",
    "devWeb": "@BRISUNDAL_PLATFORM_DEV_WEB@", "devApi": "@BRISUNDAL_PLATFORM_DEV_API@" },
  "adNetwork": "@BRISUNDAL_AD_NETWORK@",
  "certificateAuthority": "@authority@"
}
]])
qt_add_resources(data build_settings PREFIX / BASE ${folder} FILES ${files})
