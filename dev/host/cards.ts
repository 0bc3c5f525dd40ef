export interface IdentityCard {
  name: string;
  sex: "男" | "女";
  number: string;
  birthday: string;
  address: string;
  validity: string;
  remark?: string;
}

const address = "虚构省岚石市橙舟路8号";

/** Invented cards for the phone's scanner; there is no such region, person or account. */
export const identityCards: Record<string, IdentityCard> = {
  lin: {
    name: "林知夏",
    sex: "女",
    number: "110199198506151025",
    birthday: "1985年6月15日",
    address,
    validity: "2018.05.20-2038.05.20",
  },
  zhou: {
    name: "周予安",
    sex: "男",
    number: "11019919900307101X",
    birthday: "1990年3月7日",
    address,
    validity: "2021.01.08-2041.01.08",
  },
  shen: {
    name: "沈小满",
    sex: "男",
    number: "11019920121120303X",
    birthday: "2012年11月20日",
    address,
    validity: "2022.02.02-2027.02.02",
    remark: "未成年",
  },
  chen: {
    name: "陈望舒",
    sex: "女",
    number: "310199198809123045",
    birthday: "1988年9月12日",
    address,
    validity: "2004.07.01-2024.07.01",
    remark: "已过期",
  },
};

export const bankCards: Record<string, { bank: string; number: string }> = {
  cmb: { bank: "招商银行", number: "6214831001122339" },
  jianghai: { bank: "江海银行", number: "6200021001122334452" },
  yunshan: { bank: "云山银行", number: "6200031001122334450" },
  huayue: { bank: "华岳银行", number: "6200041001122334458" },
};
