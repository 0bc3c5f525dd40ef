/*
 * Registers the endpoints that check or replace a trade password or issue a new bio password. Each
 * handler first settles which `Client` it works on, through the user or through a proof read by
 * `clientIn`, and then passes that record to the password helpers.
 */
import { type Call, type Endpoints, Refusal } from "../../endpoint";
import { findUser, proofIn } from "../../sessions";
import { checkTradePassword, newBioPassword, ownClient, setTradePassword, userOfClient } from "../../trading/clients";
import type { Client } from "../../world/Client";
import { userInfo } from "./login";

export function registerTradePassword({ post }: Endpoints): void {
  post("/user/passwd/modifyTradePasswd", (call) => {
    const { world, body, user } = call;
    const client = body.applySerialNo ? clientIn(call, "fundAccount") : ownClient(world, user);
    // The result is ignored, so only an exception thrown here keeps the new password from being
    // stored.
    checkTradePassword(client, body.oldPasswd);
    setTradePassword(client, body.newPasswd);
    // With `applySerialNo` the client comes from the proof, so it can differ from the one the user
    // had.
    user.clientNo = client.clientNo;
    return userInfo(world, user);
  });

  // Needs no login, because the bank card has proven who the user is.
  post("/user/passwd/resetTradePasswd", (call) => {
    const { world, body, token } = call;
    const client = clientIn(call, "card");
    setTradePassword(client, body.passwd);
    // Without a user for the token, the client's user is taken. If there is none either, the
    // password is still changed and the reply is empty.
    const user = findUser(world, token) ?? userOfClient(world, client);
    return user ? userInfo(world, user) : {};
  });

  post("/user/passwd/verifyTradePasswd", ({ world, body, user }) => {
    checkTradePassword(ownClient(world, user), body.passwd);
    return "success";
  });

  post("/user/passwd/resetBioPasswd", ({ world, body, user }) => {
    const client = ownClient(world, user);
    checkTradePassword(client, body.tradePasswd);
    return { bioPasswd: newBioPassword(client) };
  });
}

function clientIn(call: Call, of: "card" | "fundAccount"): Client {
  const client = call.world.clients[proofIn(call, of).clientNo ?? ""];
  if (!client) throw new Refusal("A1112", "未找到该基金账户");
  return client;
}
