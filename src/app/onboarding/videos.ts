import community from "../../../static/images/onboard2.0_1.mp4";
import dailyEarnings from "../../../static/images/onboard2.0_3.mp4";
import newDesign from "../../../static/images/onboard2.0_5.mp4";
import membership from "../../../static/images/onboard111.mp4";

/** The videos for the introduction's pages. If there are more pages than videos, the videos repeat. */
export const videos = [newDesign, dailyEarnings, membership, community];
