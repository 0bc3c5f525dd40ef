import { configurationApi } from "@/api/user/configuration";
import { list, type RecordOf, record, text } from "@/core/record";
import { transferData } from "@/core/store/preferences";
import { readMessage } from "../bridge/Caller";

export const HelpVideoVO = record({ title: text, url: text, firstframeImage: text });
export type HelpVideoVO = RecordOf<typeof HelpVideoVO>;

export const HelpVideoListVO = record({ videoList: list(HelpVideoVO).or([]) });

/** Completes with the help videos of the stored configuration, or requests them if none are stored. */
export async function loadHelpVideos(): Promise<HelpVideoVO[]> {
  const stored = transferData.read("qlo_baseConfig_videoList", "");
  const known = readMessage(HelpVideoListVO, stored)?.videoList ?? [];
  if (known.length > 0) return known;
  const { splashVideoConfig } = await configurationApi.getGlobalConfig();
  return HelpVideoListVO.read(splashVideoConfig ?? {}).videoList;
}
