/*
 * Opens new fund accounts and prepares the linking of existing ones.
 * "/user/client/kingdomClientInfo" tells which way applies to an ID number. An unknown number can
 * go to "/user/client/open", which needs a proof of the bank card; a known one that no user holds
 * can go to "/user/mobile/bindKingdomAccount", which returns a proof of the account. The checks
 * keep to one client per ID number and one user per client.
 */
import { addMonths, today } from "../../calendar";
import { type Endpoints, Refusal } from "../../endpoint";
import { proofIn, prove } from "../../sessions";
import { supportedBank } from "../../trading/banks";
import {
  checkTradePassword,
  clientByCertificate,
  clientOf,
  setTradePassword,
  userOfClient,
} from "../../trading/clients";
import { newCard, newClient } from "../../world/Client";
import { sendMessage } from "../../world/User";
import type { World } from "../../world/World";
import { detailNames } from "./details";
import { userInfo } from "./login";

export function registerOpening({ get, post }: Endpoints): void {
  get("/user/client/kingdomClientInfo", ({ world, params }) => {
    checkAge(params.certificateNo);
    // Chinese ID numbers can end in the check character X, so a lower-case "x" has to find the
    // same client.
    const client = clientByCertificate(world, params.certificateNo?.toUpperCase());
    if (client && userOfClient(world, client)) {
      throw new Refusal("A1111", "该证件已绑定其他手机号，请使用该手机号登录");
    }
    return {
      bindable: client !== undefined,
      register: client !== undefined,
      mobile: client?.info.mobile,
      bankCardAuthed: client?.bankCardAuthed,
    };
  });

  post("/user/client/open", (call) => {
    const { world, body, user } = call;
    proofIn(call, "card");
    if (clientOf(world, user)) throw new Refusal("A1110", "您已开通基金账户，请勿重复提交");
    if (clientByCertificate(world, body.certificateNo)) throw new Refusal("A1111", "该证件已开通基金账户，请直接关联");
    checkIdentityCard(body);
    const bankCardNo = String(body.bankCardNo);
    // Only fields listed in `detailNames` are taken from the body, so the password, for one,
    // doesn't end up in the details. The fields after the spread override it, and `mobile` comes
    // from the user, not from the request.
    const details = {
      ...Object.fromEntries(detailNames.flatMap((name) => (name in body ? [[name, body[name]]] : []))),
      custName: String(body.custName),
      certificateNo: String(body.certificateNo),
      expireDate: String(body.expireDate),
      mobile: user.mobile,
    };
    // The client enters `world` only after its password and card are set, so a refusal in one of
    // these steps leaves no half-made account.
    const client = newClient(nextClientNo(world), details, "");
    setTradePassword(client, body.passwd);
    client.cards.push(newCard({ ...supportedBank(bankCardNo), bankCardNo, bankMobile: String(body.bankMobile) }));
    world.clients[client.clientNo] = client;
    user.clientNo = client.clientNo;
    delete user.configItems.openClient;
    sendMessage(user, {
      group: "4",
      messageType: "7",
      title: "开户成功",
      content: "您的基金账户已开通。完成风险测评后，就可以开始投资了。",
    });
    return userInfo(world, user);
  });

  // Only checks the fund account. The account is linked when the app sets a new trade password afterwards.
  post("/user/mobile/bindKingdomAccount", ({ world, body }) => {
    const client = clientByCertificate(world, body.certificateNo);
    // An unknown ID number and an account that already has a user get the same answer.
    if (!client || userOfClient(world, client)) throw new Refusal("A1112", "未找到可关联的基金账户");
    checkTradePassword(client, body.tradePasswd);
    const { clientNo, info } = client;
    return { applySerialNo: prove(world, { of: "fundAccount", clientNo }), mobile: info.mobile };
  });
}

function checkIdentityCard({ expireDate, certificateNo }: Record<string, unknown>): void {
  // `expireDate` has the form YYYYMMDD, so texts compare like dates. A card that expires today is
  // still accepted.
  if (String(expireDate) < compact(today())) throw new Refusal("A1114", "身份证已过期，请更换有效证件后再开户");
  checkAge(certificateNo);
}

function checkAge(certificateNo: unknown): void {
  // Characters 7 to 14 of an 18-character ID number are the birthday as YYYYMMDD. Someone born on
  // "20080615" is accepted from 15 June 2026, the 18th birthday itself included.
  const birthday = String(certificateNo).slice(6, 14);
  if (birthday > compact(addMonths(today(), -18 * 12))) throw new Refusal("A1115", "您未满18周岁，暂不能开户");
}

const compact = (day: string) => day.replaceAll("-", "");

/**
 * One above the highest number in use. This needs at least one client, and keys that are all
 * numeric.
 */
function nextClientNo(world: World): string {
  return String(Math.max(...Object.keys(world.clients).map(Number)) + 1);
}
