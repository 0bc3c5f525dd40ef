import { envelopeReply, listReply, successReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text, truth, WrongKindError } from "@/core/record";
import { get, post } from "./userCentre";

/** A switch of the user's, with the texts beside it. */
export const UserConfigItemVO = record({ key: text, subHead: text, title: text, value: truth });
export type UserConfigItemVO = RecordOf<typeof UserConfigItemVO>;

const ConfigItemValueVO = record({ configItemValue: text });

/** Reads one of the texts that the back-end keeps for the user; fails when it has none. */
export function configItem<T>(key: string, read: (value: string) => T): Promise<T> {
  return get(
    "/user/queryUserConfigItem",
    {
      fromData: (data) => {
        const { configItemValue } = ConfigItemValueVO.read(data);
        if (configItemValue === undefined) throw new WrongKindError("text", "configItemValue");
        return read(configItemValue);
      },
    },
    { key },
  );
}

export function saveConfigItem(configItemKey: string, configItemValue: string) {
  return post("/user/updateUserConfigItem", envelopeReply, { active: true, configItemKey, configItemValue });
}

export const userConfigApi = {
  getUserConfig: () => get("/user/getUserConfig", listReply(UserConfigItemVO)),

  /** `master` is the switch above the others. */
  changeUserConfig: (items: UserConfigItemVO[], master?: UserConfigItemVO) =>
    post("/user/changeUserConfig", successReply, (master ? [...items, master] : items).map(UserConfigItemVO.write)),

  /** The entries that the user chose for the first tab: their ids in order, separated by commas. */
  getKeyModulesSetting: () => configItem("setKeyModules", (value) => value),
};
