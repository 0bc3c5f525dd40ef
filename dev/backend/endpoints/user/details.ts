import { type Endpoints, Refusal } from "../../endpoint";
import { checkTradePassword, ownClient } from "../../trading/clients";
import type { ClientDetails } from "../../world/Client";

/** The personal details that a fund account needs. The account holder can change all but the ID number later. */
export const detailNames = [
  "taxesPlace",
  "taxesNo",
  "birthCountry",
  "certificateType",
  "certificateNo",
  "expireDate",
  "custName",
  "gender",
  "birthday",
  "nationality",
  "address",
  "province",
  "city",
  "county",
  "street",
  "vocationCode",
  "contactAddress",
  "email",
  "badCreditRecord",
  "creditRecord",
  "actualCtrlSelf",
  "actualCtrlType",
  "actualCtrlIdType",
  "actualCtrlIdNo",
  "actualCtrlName",
  "actualCtrlDate",
  "actualCtrlTelNo",
  "actualCtrlAddr",
  "beneficiarySelf",
  "beneficiaryType",
  "beneficiaryIdType",
  "beneficiaryIdNo",
  "beneficiaryName",
  "beneficiaryDate",
  "beneficiaryAddr",
  "beneficiaryNo",
  "taxesType",
  "taxesInfoId",
];

export function registerDetails({ get, post }: Endpoints): void {
  get("/user/getBasicInfo", ({ world, user }) => {
    const { info, clientNo, taAccountId, ocrStatus, risk } = ownClient(world, user);
    return {
      ...info,
      // If the account holder is the beneficiary, the app sends no beneficiary's name, so it is added here.
      ...(info.beneficiarySelf && { beneficiaryName: info.custName }),
      clientNo,
      taAccountId,
      ocrStatus,
      riskAbility: risk?.ability,
      riskExpireDate: risk?.expiresOn,
    };
  });

  post("/user/updateBasicInfo", ({ world, user, body }) => {
    const client = ownClient(world, user);
    if (body.email !== undefined) checkTradePassword(client, body.passwd);
    const { certificateNo } = body;
    if (certificateNo !== undefined && certificateNo !== client.info.certificateNo) {
      throw new Refusal("A1113", "证件号码与开户时不一致，请联系客服");
    }
    const changes = detailNames.filter((name) => body[name] !== undefined && body[name] !== null);
    Object.assign(client.info, Object.fromEntries(changes.map((name) => [name, body[name]])) as Partial<ClientDetails>);
    // `idCardFrontPath` may be "", because pictures from the album were already stored by "/user/idcard/ocr".
    if ("idCardFrontPath" in body && user.idCardImages.front && user.idCardImages.back) client.ocrStatus = "1";
    return "success";
  });
}
