import { Analytics } from "@/core/Analytics";
import { documentAddresses } from "@/core/config/documents";
import { sessionStore } from "@/core/store/SessionStore";
import type { ClientInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { reloadUser } from "@/features/verification";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { MenuRow } from "@/ui_kit/views/MenuCard";
import { accreditationStatus, openAccreditation } from "./qualifiedInvestor";

/** Returns the rows of the menu that are about the user's fund account. */
export function accountRows(client: ClientInfoVO | undefined, canBeAccredited: boolean): MenuRow[] {
  return [
    { title: "基本信息", open: () => withClient("暂无基金账户信息", openBasicInfo) },
    { title: "风险测评", open: openRiskAssessment },
    { title: "相关协议", open: openServiceAgreement },
    { title: "银行卡管理", open: () => withClient("账号未实名认证，不能进行此操作", openBankCards) },
    ...(canBeAccredited
      ? [{ title: "合格投资者认证", status: accreditationStatus(client), open: openAccreditation }]
      : []),
  ];
}

/** Calls `open` with the user's account data, or shows `whenMissing`. Missing or incomplete data are loaded first. */
async function withClient(
  whenMissing: string,
  open: (client: ClientInfoVO) => void,
  isComplete = (_: ClientInfoVO) => true,
): Promise<void> {
  const known = sessionStore.user?.clientInfo;
  if (known && isComplete(known)) return open(known);
  const user = await reloadUser();
  if (user?.clientInfo) open(user.clientInfo);
  else if (user) showToast(whenMissing);
}

function openBasicInfo(): void {
  Analytics.onEvent("UserCenterEntryMyBaseInfoClick");
  pushPage("PersonalUserInformationPage");
}

function openRiskAssessment(): void {
  Analytics.onEvent("UserCenterEntryRiskAssessmentClick");
  const isTested = ({ riskAbility }: ClientInfoVO) => isNotEmptyString(riskAbility);
  const open = (client: ClientInfoVO) => {
    if (isTested(client)) pushPage("TaRiskAssessmentPage", { riskAbility: client.riskAbility });
    else pushPage("RiskQuestionnairePage");
  };
  withClient("账户还未实名认证,不能进行此操作", open, isTested);
}

function openServiceAgreement(): void {
  pushPage("PdfViewerPage", { title: "用户服务协议", url: documentAddresses.serviceAgreement, shareable: true });
}

function openBankCards(): void {
  Analytics.onEvent("UserCenterEntryBankCardListClick");
  pushPage("BankCardManagePage");
}
