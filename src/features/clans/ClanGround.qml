import Brisundal.Kit

/** The clans' own colours. */
Ground { high: "#14707e"; low: "#0e5565"; rim: "#5fc9cf"; edge: "#083542" }
