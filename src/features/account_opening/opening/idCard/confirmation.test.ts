import { beforeEach, expect, test, vi } from "vitest";
import { IdCardInfoVO } from "@/api/upload/UploadApi";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { investorAtHome } from "../../../../../tests/investor";
import { openPages, toastText } from "../../../../../tests/screen";
import { worldAt } from "../../../../../tests/world";
import type { IdCardConfirmation } from "../arguments";
import { PersonalCardAuthInfoPageState } from "./PersonalCardAuthInfoPageState";

const world = worldAt(location.origin);

const card = {
  custName: "夏初",
  certificateNo: "90010119970606036x",
  gender: "0",
  nationality: "CN",
  expireDate: "20360630",
  birthday: "19970606",
  address: "上海市黄浦区滨江大道88号",
  idCardFrontPath: "/front.jpg",
  idCardBackPath: "/back.jpg",
};

beforeEach(async () => {
  await investorAtHome(world);
  // Logs in as 夏初, the owner of `card`.
  await world.change({ sessions: { one: 10018 } });
  pageStack.push("IdCardReuploadPage", undefined);
});

function openConfirmation(args: IdCardConfirmation = {}, changes: Partial<IdCardInfoVO> = {}) {
  const idCard = IdCardInfoVO.read({ ...card, ...changes });
  pageStack.push("PersonalCardAuthInfoPage", undefined);
  return new PersonalCardAuthInfoPageState({ idCard, ...args });
}

const sent = async () => (await world.requests("/user/updateBasicInfo")).map(({ body }) => body);

test("the data of a confirmed card are sent with the corrected name, and the user's information opens", async () => {
  const state = openConfirmation();
  state.fields.custName.setText("夏礎");
  await state.submit();
  const { nationality: _, ...read } = card;
  expect(await sent()).toEqual([{ ...read, custName: "夏礎", certificateNo: "90010119970606036X" }]);
  expect([openPages(), toastText()]).toEqual([["HomePage", "PersonalUserInformationPage"], "信息更新成功"]);
});

test("with `onDone` the caller decides where the user goes", async () => {
  const onDone = vi.fn();
  await openConfirmation({ onDone }).submit();
  expect(onDone).toHaveBeenCalledWith(true);
  expect(openPages().at(-1)).toBe("PersonalCardAuthInfoPage");
});

test("for an account opened elsewhere the bank card is next, and nothing is sent yet", async () => {
  await openConfirmation({ source: "BankCardScanPage" }).submit();
  expect(pageStack.top).toMatchObject({
    name: "OpeningBankCardPage",
    args: { params: { certificateNo: "90010119970606036X", custName: "夏初", jumpType: "4" } },
  });
  expect(await sent()).toEqual([]);
});

test.each<[string, Partial<IdCardInfoVO>]>([
  ["请输入证件姓名", { custName: "  " }],
  ["请输入证件国籍", { nationality: "", address: "" }],
  ["请输入证件地址", { address: "" }],
])("%s", async (message, changes) => {
  await openConfirmation({}, changes).submit();
  expect(toastText()).toBe(message);
  expect(await sent()).toEqual([]);
});
