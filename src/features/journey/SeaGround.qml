import Brisundal.Kit

/** The journey's own colours. */
Ground { high: "#0f7fb0"; low: "#0a5c94"; rim: "#8fe8ff"; edge: "#063a66" }
