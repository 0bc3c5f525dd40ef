/*
 * Lists banks and cards, and binds or unbinds the cards of a fund account. Binding passes through
 * proofs in `world.proofs`: sending a code creates an "application" proof, the right code earns a
 * "card" proof, and adding a card demands the latter. Signing at the bank reaches the same goal by
 * turning the application itself into a card proof. Both ways carry the client number along, so
 * that a later step knows which fund account the card was checked against.
 */
import { type Call, type Endpoints, Refusal } from "../../endpoint";
import { checkSmsCode, proofIn, prove, sendSms } from "../../sessions";
import { bankChannel, bankLogo, bankOf, bankOfCard, banks, paymentCard, supportedBank } from "../../trading/banks";
import { checkTradePassword, clientByCertificate, clientOf, ownClient, setTradePassword } from "../../trading/clients";
import { isInUse } from "../../trading/orderViews";
import { cardName } from "../../trading/payments";
import { traderOf } from "../../trading/trader";
import { type Card, type Client, newCard } from "../../world/Client";
import type { World } from "../../world/World";
import { mobileIn } from "./login";
import { riskResult } from "./riskAssessment";

const MOST_CARDS = 5;

export function registerCards({ get, post }: Endpoints): void {
  // Without a card number the reply lists all banks. With one it holds just the bank of that card,
  // or nothing if the number belongs to no known bank.
  get("/channel/bankChannels", ({ params }) => {
    const { bankCardNo } = params;
    if (bankCardNo === undefined) return banks.map(bankChannel);
    const bank = bankOfCard(bankCardNo);
    return bank ? [bankChannel(bank)] : [];
  });

  // A user without a fund account gets an empty list, not a refusal.
  get("/user/payment/binded", ({ world, user }) => ({
    payments: (clientOf(world, user)?.cards ?? []).map(paymentCard),
  }));

  // Needs no login, because a guest who has forgotten the trade password proves their identity with a bank card.
  post("/user/sendBankCardAuthCode", ({ world, body }) => {
    const bankMobile = mobileIn(body);
    supportedBank(body.bankCardNo);
    const clientNo = provenClient(world, body)?.clientNo;
    // A missing client is fine for somebody who is opening an account, so only a password reset is
    // refused.
    if (body.resetPasswd && !clientNo) throw new Refusal("A1121", "银行卡信息与预留信息不符，请核对后重试");
    sendSms(bankMobile, "bank card");
    return { bankSerialNo: prove(world, { of: "application", clientNo }) };
  });

  post("/user/sendBankCardIdentity", ({ world, body, user }) => {
    const bankMobile = mobileIn(body);
    supportedBank(body.bankCardNo);
    sendSms(bankMobile, "bank card");
    // The client comes from the login here, not from an ID number in the request.
    const { clientNo } = ownClient(world, user);
    return { bankSerialNo: prove(world, { of: "application", clientNo }), waitTime: 60 };
  });

  post("/user/verifyBankCardAuthCode", (call) => {
    checkSmsCode(call.body.authCode);
    // Exchanges the application for a card proof with the same client number, which may be
    // undefined for a new customer.
    const { clientNo } = proofIn(call, "application", "bankSerialNo");
    return { applySerialNo: prove(call.world, { of: "card", clientNo }) };
  });

  post("/user/payment/card/add", (call) => {
    const { world, body, user } = call;
    const { clientNo } = proofIn(call, "card");
    // The app sends a new trade password only to link a fund account that was opened elsewhere.
    const linked = body.tradePasswd ? world.clients[clientNo ?? ""] : ownClient(world, user);
    if (!linked) throw new Refusal("A1112", "未找到可关联的基金账户");
    const card = newCard({
      ...supportedBank(body.bankCardNo),
      bankCardNo: String(body.bankCardNo),
      bankMobile: mobileIn(body, "bankMobile"),
    });
    // Allows one card per bank. Unbinding and remittance rely on this, because they find a card by
    // `bankSerial` alone.
    if (linked.cards.some(({ bankSerial }) => bankSerial === card.bankSerial)) {
      throw new Refusal("A1126", "您已绑定过该银行的银行卡");
    }
    if (linked.cards.length === MOST_CARDS) throw new Refusal("A1127", `最多绑定${MOST_CARDS}张银行卡`);
    // Comes after the refusals, so a rejected card leaves the trade password as it was.
    if (body.tradePasswd) setTradePassword(linked, body.tradePasswd);
    linked.cards.push(card);
    linked.bankCardAuthed = true;
    // This links the user to the fund account. For a user who already owns it, the value stays the
    // same.
    user.clientNo = linked.clientNo;
    return riskResult(linked);
  });

  post("/user/payment/card/del", (call) => {
    const { body } = call;
    const trader = traderOf(call);
    const { client } = trader;
    checkTradePassword(client, body.passwd);
    const card = client.cards.find((candidate) => candidate.bankSerial === body.bankSerial);
    if (!card) throw new Refusal("A1122", "未查询到该银行卡");
    // A fund account keeps at least one card, which is why closing it accepts a single card that
    // is still bound.
    if (client.cards.length === 1) throw new Refusal("A1123", "唯一绑定的银行卡不能解绑");
    // The card is tied to its own trade account, and unbinding waits until that account is no
    // longer in use.
    if (isInUse(trader, card.tradeAccountNo)) {
      throw new Refusal("A1128", "该银行卡仍有基金份额、在途交易或定投计划，暂不能解绑");
    }
    client.cards.splice(client.cards.indexOf(card), 1);
  });

  get("/user/payment/remitCards", ({ world, user }) =>
    ownClient(world, user).cards.map((card, index) => ({
      ...identityOf(card, index),
      remit: true,
      remitAdded: card.remitAdded,
    })),
  );

  post("/user/payment/card/addRemit", ({ world, body, user }) => {
    // Searches only the user's own cards, so a bank serial that only other clients have is
    // refused.
    const card = ownClient(world, user).cards.find(({ bankSerial }) => bankSerial === body.bankSerial);
    if (!card) throw new Refusal("A1122", "未查询到该银行卡");
    card.remitAdded = true;
    return "success";
  });

  // Returns a serial number if the bank has already confirmed the card, otherwise the address for confirming it.
  post("/user/payment/identifySend", ({ world, body, origin }) => {
    supportedBank(body.bankCardNo);
    // The serial number is built from the card number, so that `identifyReceive` can rebuild it
    // from the same card: 6200 gives "sign6200".
    const serialNo = `sign${body.bankCardNo}`;
    if (world.proofs[serialNo]?.of === "card") return { applySerialNo: serialNo };
    // Sending again before the bank has confirmed replaces the earlier application.
    world.proofs[serialNo] = { of: "application", clientNo: provenClient(world, body)?.clientNo };
    return { comType: "1", url: `${origin}/api/bank/sign?serialNo=${serialNo}` };
  });

  get("/bank/sign", ({ world, params }) => {
    // Changes the stored proof in place, so its serial number and client number stay valid. An
    // unknown serial number changes nothing.
    const application = world.proofs[params.serialNo ?? ""];
    if (application) application.of = "card";
  });

  post("/user/payment/identifyReceive", ({ world, body }) => {
    const serialNo = `sign${body.bankCardNo}`;
    // Refuses until the visit to the bank's address has turned the application into a card proof.
    if (world.proofs[serialNo]?.of !== "card") throw new Refusal("A1124", "银行签约未完成，请稍后重试");
    return { applySerialNo: serialNo };
  });

  post("/user/payment/cards", ({ world, body }) => {
    const client = clientByCertificate(world, body.certificateNo);
    // An unknown ID number and a wrong name get the same answer.
    if (client?.info.custName !== body.custName) throw new Refusal("A1125", "姓名或证件号码有误，请核对后重试");
    return { bankCards: client?.cards.map(identityOf) };
  });
}

/** Returns the client with this ID number if the bank card is theirs, or if they have no card yet. */
function provenClient(world: World, { certificateNo, bankCardNo, mobile }: Call["body"]): Client | undefined {
  const client = clientByCertificate(world, certificateNo);
  // Card number and mobile number must match on the same card, not on two different ones.
  const isOwn = client?.cards.some((card) => card.bankCardNo === bankCardNo && card.bankMobile === mobile);
  // With no cards there is nothing to compare, so the ID number is enough. An unknown ID number
  // fails both conditions and gives undefined.
  return isOwn || client?.cards.length === 0 ? client : undefined;
}

/** Returns a bank card for a list from which the user chooses one. */
function identityOf(card: Card, index: number) {
  // `id` and `rank` are only places in the list, starting at 1, and shift when an earlier card is
  // unbound. `bankSerial` is what identifies the card in later requests.
  const { bankSerial, capitalMode } = bankOf(card);
  return {
    id: index + 1,
    rank: index + 1,
    bankSerial,
    capitalMode,
    displayName: cardName(card),
    logo: bankLogo({ bankSerial }),
  };
}
