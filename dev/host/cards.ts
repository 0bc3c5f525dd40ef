/**
 * Holds the cards that the scanner offers. The records' keys become outcome names that tests
 * choose by: `new` gives `new-front` and `new-back`, while `cmb` is used unchanged.
 */
export interface IdentityCard {
  name: string;
  /**
   * The scanner derives the birthday from characters 7 to 14 and the sex from the 17th, odd for a
   * man. In `900101199908240449` these are 19990824 and 4, so a woman.
   */
  number: string;
  validity: string;
  /**
   * Only shown in the choice's label. The app doesn't get it.
   */
  remark?: string;
}

const VALID = "2016.06.30-2036.06.30";

/** Invented identity cards for the phone's scanner. The `child` and the `expired` card can't open a fund account. */
export const identityCards: Record<string, IdentityCard> = {
  new: { name: "叶新桐", number: "900101199908240449", validity: VALID, remark: "新客户" },
  qingshan: { name: "林青山", number: "900101198806120038", validity: VALID },
  yiming: { name: "何一鸣", number: "900101199311300138", validity: VALID },
  tangyue: { name: "唐越", number: "900101199505040178", validity: VALID },
  wanqing: { name: "冯晚晴", number: "900101198208190183", validity: VALID, remark: "换新证" },
  huaijin: { name: "郑怀瑾", number: "900101197405140439", validity: VALID, remark: "已有账户" },
  zhixia: { name: "许知夏", number: "900101199007150104", validity: VALID, remark: "已有账户，未绑卡" },
  child: { name: "沈小满", number: "900101201411203036", validity: "2022.02.02-2027.02.02", remark: "未成年" },
  expired: { name: "陈望舒", number: "90010119880912304X", validity: "2004.07.01-2024.07.01", remark: "已过期" },
};

export const bankCards: Record<string, { bank: string; number: string }> = {
  cmb: { bank: "招商银行", number: "6214831001122339" },
  jianghai: { bank: "江海银行", number: "6200021001122334452" },
  yunshan: { bank: "云山银行", number: "6200031001122334450" },
  huayue: { bank: "华岳银行", number: "6200041001122334458" },
};
