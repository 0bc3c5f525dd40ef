import { addresses } from "@/core/config/addresses";

/** The picture of users without one of their own. */
export const defaultAvatar = `${addresses.files}/vip/user_avatar.png`;
