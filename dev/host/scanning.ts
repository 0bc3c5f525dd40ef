/*
 * Lets the user choose which card the scanner sees, then sends the app the data read from it. Each
 * side of an identity card is an outcome of its own, and `scan` sends its picture and printed
 * fields in one event. Bank cards are sent as a number without a picture.
 */
import { cardPhoto } from "./cardPhoto";
import { bankCards, type IdentityCard, identityCards } from "./cards";
import type { Methods, Outcome, Phone } from "./Phone";

/**
 * Has no `happens`, so the app gets no event when a scan is cancelled.
 */
const cancelled: Outcome = { label: "取消" };

export const scanningMethods: Methods = {
  authIdCard(phone) {
    const outcomes: Record<string, Outcome> = {};
    for (const [who, card] of Object.entries(identityCards)) {
      const label = card.remark ? `${card.name}（${card.remark}）` : card.name;
      outcomes[`${who}-front`] = { label: `${label}正面`, happens: () => scan(phone, card, "front") };
      outcomes[`${who}-back`] = { label: `${label}背面`, happens: () => scan(phone, card, "back") };
    }
    phone.ask("authIdCard", { title: "扫描身份证", outcomes: { ...outcomes, cancelled } });
  },

  authCCCard({ emit, ask }) {
    const outcomes: Record<string, Outcome> = {};
    for (const [key, { bank, number }] of Object.entries(bankCards)) {
      // Puts a space after four digits if another digit follows, so there is none at the end. A
      // number of 19 digits ends in a group of three: `6200 0210 0112 2334 452`.
      const bandNumber = number.replace(/(\d{4})(?=\d)/g, "$1 ");
      outcomes[key] = { label: `${bank} ${bandNumber}`, happens: () => emit("goBackBankCarBean", { bandNumber }) };
    }
    ask("authCCCard", { title: "扫描银行卡", outcomes: { ...outcomes, cancelled } });
  },
};

function scan({ emit }: Phone, card: IdentityCard, side: "front" | "back"): void {
  // The picture and the event's fields come from this one object, so they can't disagree.
  const printed = side === "front" ? frontOf(card) : { Validity: card.validity };
  const OriImagePath = cardPhoto(side, Object.values(printed));
  emit("goBackIdCardBean", { isFront: side === "front" ? "1" : "2", OriImagePath, ...printed });
}

/** Returns the data on a card's front. The card's number contains the birthday and the sex. */
function frontOf({ name, number }: IdentityCard) {
  // `Number` drops leading zeros: `08` becomes 8, as in `1999年8月24日`.
  const [year, month, day] = [number.slice(6, 10), number.slice(10, 12), number.slice(12, 14)].map(Number);
  return {
    Name: name,
    Sex: Number(number[16]) % 2 === 1 ? "男" : "女",
    Birthday: `${year}年${month}月${day}日`,
    Address: "上海市黄浦区滨江大道88号2单元301室",
    IdCard: number,
  };
}
