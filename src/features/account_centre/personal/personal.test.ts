import { beforeEach, describe, expect, test, vi } from "vitest";
import { memberApi } from "@/api/user/member";
import { sessionStore } from "@/core/store/SessionStore";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { investorAtHome } from "../../../../tests/investor";
import { openPages, pressInDialog, toastText } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import { CropFrame } from "./avatar/CropFrame";
import { NicknamePageState } from "./NicknamePageState";
import { PersonalCenterPageState } from "./PersonalCenterPageState";
// Loaded here, so that no test has to wait for this module.
import "@/ui_kit/photos/photos";

const saved = vi.hoisted(() => ({ size: 0, qualities: [] as number[] }));

vi.mock("expo-image-picker", () => ({
  UIImagePickerPreferredAssetRepresentationMode: {},
  async launchCameraAsync() {
    throw new Error("The camera is busy");
  },
  launchImageLibraryAsync: async () => ({ assets: [{ uri: "data:,photo", width: 400, height: 300 }] }),
}));
vi.mock("expo-image-manipulator", () => ({
  SaveFormat: {},
  ImageManipulator: {
    manipulate: () => ({
      crop() {
        return this;
      },
      renderAsync: async () => ({
        async saveAsync({ compress }: { compress: number }) {
          saved.qualities.push(compress);
          return { uri: `data:,${"x".repeat(saved.size)}`, width: 300, height: 300 };
        },
      }),
    }),
  },
}));

const world = worldAt(location.origin);

beforeEach(async () => {
  await investorAtHome(world);
  await memberApi.getMemberInfo();
});

describe("a nickname", () => {
  function typed(nickname: string) {
    const state = new NicknamePageState(pageStack.push("NicknamePage", undefined) as PageHandle);
    state.nickname.setText(nickname);
    return state;
  }

  test.each([
    ["abc", false, ""],
    ["a中", true, "输入的昵称长度过短"],
    ["\u3164\u3164    ", false, ""],
    ["一二三四五六七八", true, "昵称过长,请输入2-7个汉字或4-14个字母,数字"],
  ])("%s isn't sent", async (nickname, canSave, message) => {
    const state = typed(nickname);
    await state.save();
    expect(state.canSave).toBe(canSave);
    if (message) expect(toastText()).toBe(message);
    expect(await world.requests("/user/nickname/check")).toEqual([]);
  });

  test.each(["山里", "一二三四五六七", "abcdefghijklmn"])("%s is saved, and shown at once", async (nickname) => {
    await typed(nickname).save();
    expect(sessionStore.user).toMatchObject({ nickName: nickname, userName: nickname });
    expect([openPages(), toastText()]).toEqual([["HomePage"], "昵称修改成功"]);
  });

  test("stays in the input if the back-end rejects it", async () => {
    await typed("橙舟客服").save();
    expect([openPages().at(-1), toastText()]).toEqual(["NicknamePage", "昵称含有敏感词，请重新输入"]);
    expect(await world.requests("/user/socialInfo/update")).toEqual([]);
  });
});

describe("an avatar", () => {
  test.each([
    [2_048_000, [0.95]],
    [4_096_000, [0.95, 0.5]],
  ])("of %i bytes is uploaded, compressed if necessary, and shown at once", async (size, qualities) => {
    saved.size = size;
    saved.qualities = [];
    const before = sessionStore.user?.avatar;
    new PersonalCenterPageState().chooseAvatar();
    pressInDialog("从相册选择");
    await vi.waitFor(() => {
      if (openPages().at(-1) !== "AvatarCropPage") pressInDialog("确定");
      expect(openPages().at(-1)).toBe("AvatarCropPage");
    });
    pageStack.top?.close({ originX: 0, originY: 0, width: 300, height: 300 });
    await vi.waitFor(() => expect(sessionStore.user?.avatar).not.toBe(before));
    expect(saved.qualities).toEqual(qualities);
    const shown = sessionStore.user?.avatar;
    expect((await memberApi.getMemberInfo())?.avatar).toBe(shown);
  });

  test("can't be taken if the camera doesn't open, and the user is told", async () => {
    new PersonalCenterPageState().chooseAvatar();
    pressInDialog("拍照");
    await vi.waitFor(() => {
      if (toastText() === "") pressInDialog("确定");
      expect(toastText()).toBe("相机无法打开，请稍后重试");
    });
  });

  test("is the part of the photo in the frame, after moving and zooming too", () => {
    const frame = new CropFrame({ width: 4000, height: 3000 }, 300);
    expect(frame.area).toEqual({ originX: 500, originY: 0, width: 3000, height: 3000 });
    const drag = (...places: { x: number; y: number }[][]) => {
      for (const fingers of [...places, []]) frame.follow(fingers);
    };
    drag([{ x: 0, y: 0 }], [{ x: 20, y: 90 }]);
    expect(frame.area).toEqual({ originX: 300, originY: 0, width: 3000, height: 3000 });
    // Two fingers move apart to twice their distance. The point between them stays in place.
    drag(
      [
        { x: -50, y: 0 },
        { x: 50, y: 0 },
      ],
      [
        { x: -100, y: 0 },
        { x: 100, y: 0 },
      ],
    );
    expect(frame.area).toEqual({ originX: 1050, originY: 750, width: 1500, height: 1500 });
    drag([{ x: 0, y: 0 }], [{ x: -9999, y: -9999 }]);
    expect(frame.area).toEqual({ originX: 2500, originY: 1500, width: 1500, height: 1500 });
  });
});
