import { expect, test } from "vitest";
import { openingStage } from "./openingStage";

const identified = {
  historyIdCard: true,
  custName: "叶新桐",
  certificateNo: "900101199908240449",
  expireDate: "20360630",
  address: "上海市黄浦区滨江大道88号2单元301室",
  birthday: "19990824",
  gender: "0",
  idCardFrontPath: "/files/uploads/1",
  idCardBackPath: "/files/uploads/2",
};
const answered = {
  ...identified,
  historyUserBasicsInfo: true,
  vocationCode: "V12",
  contactAddress: "上海市",
  creditRecord: "诚信记录良好",
  badCreditRecord: false,
  taxesType: "1",
  selfControll: true,
  actualCtrlSelf: true,
  beneficiarySelf: true,
};

test.each([
  ["no draft", undefined, 1],
  ["an identity card without a picture", { ...answered, idCardBackPath: "" }, 1],
  ["a card whose step wasn't completed", { ...answered, historyIdCard: undefined }, 1],
  ["the identity card alone", identified, 2],
  ["an occupation that was never given", { ...answered, vocationCode: undefined }, 1],
  ["an empty occupation", { ...answered, vocationCode: "" }, 2],
  ["an empty answer before one that was never given", { ...answered, creditRecord: "", taxesType: undefined }, 2],
  ["an open question about credit", { ...answered, badCreditRecord: undefined }, 2],
  ["an open question about the beneficiary", { ...answered, beneficiarySelf: undefined }, 2],
  ["all answers", answered, 3],
])("with %s the user continues at step %3$i", (_, draft, stage) => {
  expect(openingStage(draft)).toBe(stage);
});
