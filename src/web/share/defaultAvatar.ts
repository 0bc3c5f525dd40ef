import { addresses } from "@/core/config/addresses";

/** The avatar of users without a picture of their own. */
export const defaultAvatar = `${addresses.files}/vip/user_avatar.png`;
