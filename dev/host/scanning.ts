import { cardPhoto } from "./cardPhoto";
import { bankCards, type IdentityCard, identityCards } from "./cards";
import type { Methods, Outcome, Phone } from "./Phone";

const cancelled: Outcome = { label: "取消" };

export const scanningMethods: Methods = {
  authIdCard(phone) {
    const outcomes: Record<string, Outcome> = {};
    for (const [who, card] of Object.entries(identityCards)) {
      const label = card.remark ? `${card.name}（${card.remark}）` : card.name;
      outcomes[`${who}-front`] = { label: `${label} 头像面`, happens: () => scan(phone, card, "front") };
      outcomes[`${who}-back`] = { label: `${label} 国徽面`, happens: () => scan(phone, card, "back") };
    }
    phone.ask("authIdCard", { title: "扫描身份证", outcomes: { ...outcomes, cancelled } });
  },

  authCCCard({ emit, ask }) {
    const outcomes: Record<string, Outcome> = {};
    for (const [key, { bank, number }] of Object.entries(bankCards)) {
      const bandNumber = number.replace(/(\d{4})(?=\d)/g, "$1 ");
      outcomes[key] = { label: `${bank} ${bandNumber}`, happens: () => emit("goBackBankCarBean", { bandNumber }) };
    }
    ask("authCCCard", { title: "扫描银行卡", outcomes: { ...outcomes, cancelled } });
  },
};

function scan({ emit }: Phone, card: IdentityCard, side: "front" | "back"): void {
  const { name, number, sex, address, birthday, validity } = card;
  emit("goBackIdCardBean", {
    OriImagePath: cardPhoto(card, side),
    ...(side === "front"
      ? { isFront: "1", Name: name, IdCard: number, Sex: sex, Address: address, Birthday: birthday }
      : { isFront: "2", Validity: validity }),
  });
}
