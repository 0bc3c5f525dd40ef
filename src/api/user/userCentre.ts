import { addresses } from "@/core/config/addresses";
import { BaseApi } from "@/core/net/BaseApi";

/** The user centre's end of the road to the back-end; the operations stand in one file a resource. */
export const userCentre = new BaseApi(addresses.userApi);
