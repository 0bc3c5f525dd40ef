import { list, type RecordOf, record, text } from "@/core/record";
import { transferData } from "@/core/store/preferences";
import { readMessage } from "../bridge/Caller";

export const HelpVideoVO = record({ title: text, url: text, firstframeImage: text });
export type HelpVideoVO = RecordOf<typeof HelpVideoVO>;

export const HelpVideoListVO = record({ videoList: list(HelpVideoVO).or([]) });

/** The videos that the remote configuration last named. */
export function readHelpVideos(): HelpVideoVO[] {
  const stored = transferData.read("qlo_baseConfig_videoList", "");
  return readMessage(HelpVideoListVO, stored)?.videoList ?? [];
}
