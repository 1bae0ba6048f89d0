import Brisundal.Kit

/** The colours of everything about inviting. */
Ground { high: "#0f8496"; low: "#0b667e"; rim: "#7fe6e0"; edge: "#073f55" }
