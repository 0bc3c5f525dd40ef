import { envelopeReply, optionalListReply, type ReplyReader, successReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text, truth } from "@/core/record";
import { get, post } from "./userCentre";

/** A setting that the user can switch on and off, with its texts. */
export const UserConfigItemVO = record({ key: text, subHead: text, title: text, value: truth });
export type UserConfigItemVO = RecordOf<typeof UserConfigItemVO>;

const ConfigItemValueVO = record({ configItemValue: text });

/** Loads one of the texts that the back-end stores for the user. Completes with `undefined` if there is none. */
export function configItem(key: string): Promise<string | undefined> {
  const reply: ReplyReader<string | undefined> = {
    fromEnvelope: ({ data }) => ConfigItemValueVO.read(data ?? {}).configItemValue,
  };
  return get("/user/queryUserConfigItem", reply, { key });
}

export function saveConfigItem(configItemKey: string, configItemValue: string) {
  return post("/user/updateUserConfigItem", envelopeReply, { active: true, configItemKey, configItemValue });
}

export const userConfigApi = {
  getUserConfig: () => get("/user/getUserConfig", optionalListReply(UserConfigItemVO)),

  /** Stores the switches for push messages. `master` is the one that switches off all messages. */
  changeUserConfig: (items: UserConfigItemVO[], master?: UserConfigItemVO) =>
    post("/user/changeUserConfig", successReply, (master ? [...items, master] : items).map(UserConfigItemVO.write)),

  /** Loads the quick entries that the user chose for the first tab: their ids in order, separated by commas. */
  getKeyModulesSetting: () => configItem("setKeyModules"),
};
