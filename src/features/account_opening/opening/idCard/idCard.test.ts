import { beforeEach, describe, expect, test, vi } from "vitest";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import * as captcha from "@/core/net/captcha";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../../tests/investor";
import { captchaShown, phone } from "../../../../../tests/phone";
import { dialogText, openPages, pressInDialog } from "../../../../../tests/screen";
import { success, worldAt } from "../../../../../tests/world";
import type { IdCardReuploadArguments, IdCardUploadArguments, OpeningPersonalInfoArguments } from "../arguments";
import { IdCardReuploadPageState } from "./IdCardReuploadPageState";
import { IdCardUploadPageState } from "./IdCardUploadPageState";
// Loaded here, so that no test has to wait for this module.
import "@/ui_kit/photos/photos";

const album = vi.hoisted(() => ({ size: 1, quality: undefined as number | undefined }));
const PICTURE = "data:image/jpeg;base64,/9j/2Q==";

vi.mock("expo-image-picker", () => ({
  UIImagePickerPreferredAssetRepresentationMode: {},
  launchImageLibraryAsync: async () => ({
    assets: [{ uri: PICTURE, width: 4000, height: 3000, fileSize: album.size }],
  }),
}));
vi.mock("expo-image-manipulator", () => ({
  SaveFormat: {},
  ImageManipulator: {
    manipulate: (uri: string) => ({
      resize: () => {},
      renderAsync: async () => ({
        saveAsync: async ({ compress }: { compress: number }) => {
          album.quality = compress;
          return { uri };
        },
      }),
    }),
  },
}));

const world = worldAt(location.origin);

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  album.size = 1;
  pageStack.reset("HomePage", undefined);
  // Logs in as 陈新禾, who has no fund account yet.
  const user = await UserCenterApi.login("13800000002", "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  sessionStore.setUser(user);
});

function openUpload(args?: IdCardUploadArguments) {
  const state = new IdCardUploadPageState(pageStack.push("IdCardUploadPage", args), args);
  state.start();
  return state;
}

function openReupload(args?: IdCardReuploadArguments) {
  const state = new IdCardReuploadPageState(pageStack.push("IdCardReuploadPage", args), args);
  state.start();
  return state;
}

type Page = ReturnType<typeof openUpload | typeof openReupload>;

/** Simulates that the phone's scanner reads one side of a card, such as "new-front" or "huaijin-back". */
async function scan(seen: string): Promise<void> {
  phone().answer("authIdCard", seen);
  await NativeBridgeApi.getMessage("authIdCard");
  await new Promise((resolve) => setTimeout(resolve));
}

async function scanBothSides({ card }: Page, who: string): Promise<void> {
  await scan(`${who}-front`);
  await scan(`${who}-back`);
  await vi.waitFor(() => expect(card.isComplete).toBe(true));
}

async function pickFromAlbum({ card }: Page, side: "1" | "2"): Promise<void> {
  const before = (await world.requests("/user/idcard/ocr")).length;
  card.choose(side);
  pressInDialog("相册识别");
  await vi.waitFor(() => expect(dialogText()).not.toContain("请选择识别类型"));
  await vi.waitFor(async () => {
    // If the app already has the permission, a dialog says what it is for, and the user has to confirm.
    if (dialogText().startsWith("权限说明")) pressInDialog("确定");
    expect((await world.requests("/user/idcard/ocr")).length).toBeGreaterThan(before);
  });
}

async function savedDraft() {
  const request = (await world.requests("/user/updateUserConfigItem")).at(-1);
  const { configItemValue } = (request?.body ?? {}) as { configItemValue?: string };
  return JSON.parse(configItemValue ?? "{}");
}

describe("the identity card of a new investor", () => {
  test("is scanned, uploaded and saved in the draft, and the next page opens", async () => {
    const page = openUpload();
    await scanBothSides(page, "new");
    await page.submit();
    expect(openPages().at(-1)).toBe("OpeningPersonalInfoPage");
    expect(await savedDraft()).toEqual({
      custName: "叶新桐",
      certificateNo: "900101199908240449",
      gender: "0",
      birthday: "19990824",
      address: "上海市黄浦区滨江大道88号2单元301室",
      nationality: "CN",
      expireDate: "20360630",
      idCardFrontPath: page.card.portrait.address,
      idCardBackPath: page.card.emblem.address,
      historyIdCard: true,
    });
    expect(page.card.portrait.address).not.toBe("");
  });

  test("isn't saved for another user who logs in during a request", async () => {
    const page = openUpload();
    await scanBothSides(page, "new");
    await world.reply({ path: "/user/client/kingdomClientInfo", held: true });
    const submitted = page.submit();
    await vi.waitFor(async () => expect(await world.requests("/user/client/kingdomClientInfo")).toHaveLength(1));
    await logInAs("13800000003");
    await world.settle();
    await submitted;
    expect(await world.requests("/user/updateUserConfigItem")).toEqual([]);
    expect(openPages()).toEqual(["HomePage"]);
  });

  test("counts as missing until its picture is uploaded, which can be retried", async () => {
    const page = openUpload();
    await scanBothSides(page, "new");
    await world.reply({ path: "/upload/user/idcard", drop: true });
    await scan("new-back");
    await vi.waitFor(() => expect(page.card.emblem.status).toBe("failed"));
    expect(page.card.emblem.address).toBe("");
    await page.submit();
    expect(openPages().at(-1)).toBe("IdCardUploadPage");
    await page.card.upload("2");
    expect(page.card.isComplete).toBe(true);
  });

  test("can come from the album, and its pictures are made smaller and have no addresses", async () => {
    const page = openUpload();
    album.size = 2_048_000;
    await pickFromAlbum(page, "1");
    await pickFromAlbum(page, "2");
    await vi.waitFor(() => expect(page.card.isComplete).toBe(true));
    expect(album.quality).toBe(0.5);
    await page.submit();
    expect(await savedDraft()).toMatchObject({ custName: "陈新禾", idCardFrontPath: "", idCardBackPath: "" });
  });

  test("is recognised after a captcha, and no failure is shown", async () => {
    const page = openUpload();
    await world.reply({ path: "/user/idcard/ocr", body: { code: "A0302", msg: "请完成人机验证" } });
    await pickFromAlbum(page, "1");
    await captchaShown();
    expect(dialogText()).toBe("");
    captcha.passCaptcha("t|r");
    await vi.waitFor(() => expect(page.card.portrait.status).toBe("ready"));
  });

  test("loses a side when the user chooses a picture of the other side for it", async () => {
    const page = openUpload();
    await pickFromAlbum(page, "2");
    await vi.waitFor(() => expect(page.card.emblem.status).toBe("ready"));
    const portrait = { ...ocr, certificateNo: "900101199908240449" };
    await world.reply({ path: "/user/idcard/ocr", body: success(portrait) });
    await pickFromAlbum(page, "2");
    await vi.waitFor(() => expect(page.card.emblem.status).toBe("missing"));
    expect(page.card.portrait.texts).toBeUndefined();
  });

  test("loses the pictures from the album with the first scan", async () => {
    const page = openUpload();
    await pickFromAlbum(page, "1");
    await vi.waitFor(() => expect(page.card.portrait.status).toBe("ready"));
    await scan("new-back");
    await vi.waitFor(() => expect(page.card.emblem.status).toBe("ready"));
    expect(page.card.portrait.status).toBe("missing");
  });

  test.each([
    ["证件类型异常,非身份证类型", { certificateType: "1", expireDate: "20360630" }],
    ["未能识别您的证件信息,您可以尝试重新上传", { certificateType: "0" }],
    ["识别到的人像面信息不完整,请确认您的证件照片是否清晰完整", { certificateType: "0", certificateNo: "9" }],
  ])("can be typed on the next page if recognising it fails: %s", async (message, recognised) => {
    const page = openUpload({ draft: { historyIdCard: true, vocationCode: "V12", expireDate: "20360630" } });
    await world.reply({ path: "/user/idcard/ocr", body: success(recognised) });
    await pickFromAlbum(page, "1");
    await vi.waitFor(() => expect(dialogText()).toContain(message));
    pressInDialog("手动录入");
    await vi.waitFor(() => expect(openPages().at(-1)).toBe("OpeningPersonalInfoPage"));
    expect(await savedDraft()).toMatchObject({ vocationCode: "V12", expireDate: "20360630" });
    expect(await world.requests("/user/client/kingdomClientInfo")).toEqual([]);
  });

  test("is still incomplete if the data of one side were typed on the next page", async () => {
    const page = openUpload();
    await pickFromAlbum(page, "2");
    await vi.waitFor(() => expect(page.card.emblem.status).toBe("ready"));
    await world.reply({ path: "/user/idcard/ocr", body: success({ certificateType: "1" }) });
    await pickFromAlbum(page, "1");
    await vi.waitFor(() => expect(dialogText()).toContain("手动录入"));
    pressInDialog("手动录入");
    await vi.waitFor(() => expect(openPages().at(-1)).toBe("OpeningPersonalInfoPage"));
    const nextPage = pageStack.top?.args as OpeningPersonalInfoArguments;
    pageStack.top?.close();
    nextPage.onLeave?.({ ...nextPage.draft, custName: "叶新桐" });
    expect([page.card.portrait.status, page.card.emblem.status]).toEqual(["missing", "ready"]);
  });
});

const ocr = {
  certificateType: "0",
  custName: "叶新桐",
  gender: "1",
  birthday: "19990824",
  address: "上海",
  ethnicity: "汉",
};

test("a saved draft keeps its answers, and gets those from the next page", async () => {
  const certificateNo = "900101199908240449";
  const draft = {
    ...ocr,
    certificateNo,
    expireDate: "20360630",
    historyIdCard: true,
    email: "a@b.cn",
    contactAddress: ocr.address,
    idCardFrontPath: "/front.jpg",
    idCardBackPath: "/back.jpg",
  };
  const page = openUpload({ draft });
  await page.submit();
  expect(await savedDraft()).toMatchObject({ gender: "1", email: "a@b.cn", birthday: "19990824" });
  const nextPage = pageStack.top?.args as OpeningPersonalInfoArguments;
  pageStack.top?.close();
  nextPage.onLeave?.({ ...draft, custName: "叶欣桐", vocationCode: "V12" });
  await page.submit();
  expect(await savedDraft()).toMatchObject({ custName: "叶欣桐", vocationCode: "V12", contactAddress: ocr.address });
  pageStack.top?.close();
  await scan("new-front");
  await vi.waitFor(() => expect(page.card.isComplete).toBe(true));
  await page.submit();
  const { address, contactAddress, vocationCode } = await savedDraft();
  expect({ contactAddress, vocationCode }).toEqual({ contactAddress: address, vocationCode: "V12" });
  expect(address).not.toBe(ocr.address);
});

test.each([
  ["huaijin", "LinkFundAccountPage"],
  ["zhixia", "PersonalCardAuthInfoPage"],
])("the card of %s, who has opened an account elsewhere, leads to %s", async (who, next) => {
  const page = openUpload();
  await scanBothSides(page, who);
  await page.submit();
  pressInDialog("立即绑定");
  expect(openPages().at(-1)).toBe(next);
  expect(await world.requests("/user/updateUserConfigItem")).toEqual([]);
});

describe("an identity card that is uploaded again", () => {
  test("must be the owner's", async () => {
    const page = openReupload({ certificateNo: "900101199311300138" });
    await scan("new-front");
    await scan("yiming-back");
    await vi.waitFor(() => expect(page.card.emblem.status).toBe("ready"));
    expect(page.card.portrait.status).toBe("missing");
    await scan("yiming-front");
    await vi.waitFor(() => expect(page.card.isComplete).toBe(true));
  });

  test("supplies the data that the back-end doesn't have", async () => {
    const page = openReupload({ certificateNo: "", gender: "1" });
    await scanBothSides(page, "new");
    page.submit();
    expect(pageStack.top).toMatchObject({
      name: "PersonalCardAuthInfoPage",
      args: {
        idCard: { custName: "叶新桐", certificateNo: "900101199908240449", gender: "1", expireDate: "20360630" },
      },
    });
  });
});
