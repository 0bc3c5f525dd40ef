import { listReply } from "@/core/net/BaseApi";
import { integer, type RecordOf, record, text, truth } from "@/core/record";
import { get } from "./marketService";

/**
 * An advert on the launch page. It is shown from `startTime` until before `endTime`, in milliseconds since the epoch.
 */
export const SplashAdVO = record({
  beginImg: text,
  beginImg2: text,
  /** "EFFECTIV_ING" for a present advert, "WAIT_EFFECT" for a future one. */
  beginStatus: text,
  endTime: integer,
  id: text,
  image2Md5: text,
  imageMd5: text,
  productCode: text,
  productName: text,
  startTime: integer,
  title: text,
  /** In seconds. */
  waitTime: integer,
  /** What a tap on the advert opens. */
  whetherJump: text,
  webLink: text,
  tip: text,
  fullScreen: truth,
  webIsFullScreen: truth,
});
export type SplashAdVO = RecordOf<typeof SplashAdVO>;

export const launchApi = {
  getBeginPage: () => get("/config/deploy/beginPage", listReply(SplashAdVO)),
};
