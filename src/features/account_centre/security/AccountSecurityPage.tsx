import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { documentAddresses } from "@/core/config/documents";
import { sessionStore } from "@/core/store/SessionStore";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { MenuLine, type MenuRow } from "@/ui_kit/views/MenuCard";
import { SwitchRow } from "../common/SwitchRow";
import { AccountSecurityPageState } from "./AccountSecurityPageState";
import type { BiometricSwitch } from "./BiometricSwitch";
import type { LoginBindings } from "./LoginBindings";
import { cancellationRow, loginRows, mobileRow, tradeRows } from "./securityRows";

export const AccountSecurityPage = observer(function AccountSecurityPage({ page }: PageProps<"AccountSecurityPage">) {
  const state = usePageState(() => new AccountSecurityPageState(page));
  const isKnown = sessionStore.user !== undefined;
  if (state.isWaiting) {
    return (
      <InputPage heading="账户安全">
        {state.hasFailed ? (
          <LoadFailureView onRetry={() => state.load()} />
        ) : (
          <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="加载中" style={styles.waiting} />
        )}
      </InputPage>
    );
  }
  return (
    <InputPage heading="账户安全">
      {isKnown && <Rows rows={[mobileRow()]} />}
      <Group title="交易相关">
        {isKnown && <Rows rows={tradeRows} />}
        {state.offersBiometrics && <BiometricRow biometrics={state.biometrics} />}
      </Group>
      <Group title="登录相关">
        {isKnown && <Rows rows={loginRows(page)} />}
        <BindingRows bindings={state.bindings} />
      </Group>
      <Group title="账户相关">{isKnown && <Rows rows={[cancellationRow]} />}</Group>
    </InputPage>
  );
});

function Group({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.group}>
      <Label role="heading" aria-level={2} size={15} weight="500" color={AppColors.textTitle} style={styles.title}>
        {title}
      </Label>
      {children}
    </View>
  );
}

function Rows({ rows }: { rows: MenuRow[] }) {
  return rows.map((row) => <MenuLine key={row.title} {...row} style={styles.row} />);
}

const BiometricRow = observer(function BiometricRow({ biometrics }: { biometrics: BiometricSwitch }) {
  return (
    <>
      <SwitchRow title="生物识别(免密支付)" size={15} isOn={biometrics.isOn} onChange={() => biometrics.toggle()} />
      <Label size={11} color={AppColors.textSecondary} lineHeight={1.5} style={styles.explanation}>
        {biometrics.isOn
          ? "开启后，在交易时可以通过面容ID/指纹ID验证代替交易密码输入。"
          : "开启后，可使用面容ID/指纹ID进行验证，快速完成申购、赎回/转换、定投等操作"}
        {biometrics.isOn && (
          <Label role="link" size={11} color={AppColors.brandRed} onPress={openBiometricAgreement}>
            《查看用户生物识别协议》
          </Label>
        )}
      </Label>
    </>
  );
});

function openBiometricAgreement(): void {
  pushPage("PdfViewerPage", { title: "岚石用户生物识别协议", url: documentAddresses.biometricAgreement });
}

const BindingRows = observer(function BindingRows({ bindings }: { bindings: LoginBindings }) {
  const { list, rows, expectedRows } = bindings;
  if (list.status === "failed") {
    return <Rows rows={[{ title: "第三方账号加载失败", status: "重新加载", open: () => list.load() }]} />;
  }
  return (
    <View style={list.status === "loading" && { height: expectedRows * ROW_HEIGHT }}>
      <Rows
        rows={rows.map((binding) => ({
          title: binding.name ?? "",
          status: binding.binded ? "已绑定" : "未绑定",
          open: () => bindings.press(binding),
        }))}
      />
    </View>
  );
});

const ROW_HEIGHT = 48;

const styles = StyleSheet.create({
  waiting: { marginTop: 60 },
  group: { marginTop: 12, paddingTop: 24, borderTopWidth: 0.5, borderTopColor: AppColors.shadow },
  title: { marginBottom: 4 },
  row: { minHeight: ROW_HEIGHT },
  explanation: { minHeight: 34, marginTop: -8 },
});
