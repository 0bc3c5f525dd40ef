import { recordReply } from "@/core/net/BaseApi";
import { integer, type RecordOf, record, text } from "@/core/record";
import { get } from "./marketService";

/** The newest version of the app. */
export const AppVersionVO = record({
  href: text,
  infoContext: text,
  isRequire: integer,
  platForm: text,
  version: text,
  downloadAddress: text,
  buildNumber: text.or("0"),
  agreePolicyVersion: integer,
});
export type AppVersionVO = RecordOf<typeof AppVersionVO>;

export const versionApi = {
  /** `platFormEnum` is "ANDROID" or "IOS", `version` the build number of this app. */
  getAppVersion: (platFormEnum: string, version: string) =>
    get("/config/version/queryVersion", recordReply(AppVersionVO), { platFormEnum, version }),
};
