import Brisundal.Menu
import Brisundal.Referral

/** The row of ☰ that leads to the platform's rewards for friends. */
MenuRow {
    label: "platform_referral"
    picture: "friends"
    address: "Studio/Referral"
    count: referrals.amount

    ReferralController { id: referrals }
}
