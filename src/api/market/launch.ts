import { listReply } from "@/core/net/BaseApi";
import { integer, type RecordOf, record, text, truth } from "@/core/record";
import { get } from "./marketService";

/** An advert on the launch page. It is shown from `startTime` until `endTime`, both in milliseconds since the epoch. */
export const SplashAdVO = record({
  beginImg: text,
  beginImg2: text,
  /** "EFFECTIV_ING" for an advert whose time has come, "WAIT_EFFECT" for a later one. */
  beginStatus: text,
  endTime: integer,
  id: text,
  image2Md5: text,
  imageMd5: text,
  productCode: text,
  productName: text,
  startTime: integer,
  title: text,
  /** In seconds. How long the advert is shown. */
  waitTime: integer,
  /** The kind of page that a tap on the advert opens, such as "JUMP_FUND". */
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
