import { envelopeReply, listReply, successReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text, truth, WrongKindError } from "@/core/record";
import { userCentre } from "./userCentre";

/** A switch of the user's, with the texts beside it. */
export const UserConfigItemVO = record({ key: text, subHead: text, title: text, value: truth });
export type UserConfigItemVO = RecordOf<typeof UserConfigItemVO>;

const ConfigItemValueVO = record({ configItemValue: text });

/** Reads one of the texts that the back-end keeps for the user; fails when it has none. */
export function configItem<T>(key: string, read: (value: string) => T): Promise<T> {
  return userCentre.call(
    {
      method: "GET",
      path: "/user/queryUserConfigItem",
      reply: {
        fromData: (data) => {
          const { configItemValue } = ConfigItemValueVO.read(data);
          if (configItemValue === undefined) throw new WrongKindError("text", "configItemValue");
          return read(configItemValue);
        },
      },
    },
    { key },
  );
}

export function saveConfigItem(configItemKey: string, configItemValue: string) {
  return userCentre.call(
    { method: "POST", path: "/user/updateUserConfigItem", reply: envelopeReply },
    { active: true, configItemKey, configItemValue },
  );
}

export const userConfigApi = {
  getUserConfig: () =>
    userCentre.call({ method: "GET", path: "/user/getUserConfig", reply: listReply(UserConfigItemVO) }),

  /** `master` is the switch above the others. */
  changeUserConfig: (items: UserConfigItemVO[], master?: UserConfigItemVO) =>
    userCentre.call(
      { method: "POST", path: "/user/changeUserConfig", reply: successReply },
      (master ? [...items, master] : items).map(UserConfigItemVO.write),
    ),

  /** The entries that the user chose for the first tab: their ids in order, separated by commas. */
  getKeyModulesSetting: () => configItem("setKeyModules", (value) => value),
};
