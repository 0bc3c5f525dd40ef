/*
 * Draws the login page, on which a user logs in with a mobile number and either an SMS code or a
 * password. The components share one `UserPasswordLogonPageState`: they read its fields and pass
 * taps back to it, and the observers redraw when it changes. `mode` decides which second row
 * appears and what the link below it offers. The login button follows `problem`, so it stays
 * disabled until the fields and the consent are in order.
 */
import { observer } from "mobx-react-lite";
import { useRef } from "react";
import { Keyboard, KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import { MobileRow, SmsCodeRow } from "@/ui_kit/forms/MobileAndCodeRows";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ConsentRow } from "./ConsentRow";
import { ExternalSignInRow } from "./ExternalSignInRow";
import { UserPasswordLogonPageState } from "./UserPasswordLogonPageState";

export const UserPasswordLogonPage = observer(function UserPasswordLogonPage({
  args,
  page,
}: PageProps<"UserPasswordLogonPage">) {
  // `args` may be missing if the page was opened without a caller to return to. The state then
  // gets no `onDone` and simply closes the page after a login.
  const state = usePageState(() => new UserPasswordLogonPageState(page, args?.onDone));
  // The top inset pads the whole page, and the bottom one is added to the 30 points below the
  // logo. With a bottom inset of 34, the foot gets a padding of 64.
  const { top, bottom } = useSafeAreaInsets();
  // Hides the keyboard first, then closes with the value 1, which the state's own `leave` doesn't
  // pass to `close`.
  const giveUp = () => {
    Keyboard.dismiss();
    page.close(1);
  };
  return (
    <KeyboardAvoidingView behavior="padding" style={[styles.page, { paddingTop: top }]}>
      <Touchable label="关闭" onPress={giveUp} style={styles.close}>
        <Picture name="static/images/ic_delete_left.png" size={24} />
      </Touchable>
      <InputScrollView contentContainerStyle={styles.content}>
        <Greeting onRegister={() => state.register()} />
        <Inputs state={state} />
        <Links state={state} />
        <GradientButton
          text="登录"
          radius={22}
          enabled={state.problem === ""}
          onPress={() => state.submit()}
          style={styles.login}
        />
        <ConsentRow isChecked={state.hasConsent} onToggle={() => state.toggleConsent()} />
        <View style={[styles.foot, { paddingBottom: bottom + 30 }]}>
          <ExternalSignInRow signIn={state.external} />
          <Picture name="static/images/iconlogoslogan.png" size={{ width: 177, height: 24 }} />
        </View>
      </InputScrollView>
    </KeyboardAvoidingView>
  );
});

/**
 * Needs no observer, because it reads nothing from the state and gets its action as a prop.
 */
function Greeting({ onRegister }: { onRegister: () => void }) {
  return (
    <View style={styles.greeting}>
      <Label role="heading" size={24} weight="500" color={AppColors.textTitle}>
        您好，
      </Label>
      <View style={styles.welcome}>
        <Label size={16}>欢迎来到橙舟，立即 </Label>
        <Touchable accessibilityRole="link" label="注册" onPress={onRegister} hitSlop={10} style={styles.register}>
          <Label size={16} color={AppColors.brandRed}>
            注册
          </Label>
          <Picture name="static/images/icon_newuser.png" size={{ width: 60, height: 15 }} />
        </Touchable>
      </View>
    </View>
  );
}

/**
 * The second row has a different key in each mode, so a switch mounts a new input instead of
 * reusing the old one with its focus and keyboard settings.
 */
const Inputs = observer(function Inputs({ state }: { state: UserPasswordLogonPageState }) {
  // Refers to the view around the mobile number's row, so that the list of earlier numbers can be
  // placed below it. The arrow that opens the list appears only once there is at least one such
  // number.
  const mobileRow = useRef<View>(null);
  const isSms = state.mode === "sms";
  // `autoFocus` takes effect when a row is mounted. After a switch of mode with a full mobile
  // number, the cursor therefore goes straight to the code or password; with an incomplete number
  // it doesn't.
  const secret = { autoFocus: state.hasMobile, onSubmitEditing: () => state.submit() };
  return (
    <>
      <View ref={mobileRow}>
        <MobileRow
          field={state.mobile}
          next={isSms ? state.code : state.password}
          autoComplete={isSms ? "tel" : "username"}
          trailing={
            state.usedMobiles.size > 0 && (
              <Touchable
                label="用过的手机号"
                onPress={() => state.chooseMobile(mobileRow.current)}
                style={styles.history}
              >
                <Picture name="static/images/ic_chevron_down.png" size={18} />
              </Touchable>
            )
          }
        />
      </View>
      {isSms ? (
        <SmsCodeRow key="code" field={state.code} sms={state.sms} {...secret} />
      ) : (
        <TextInputRow
          key="password"
          field={state.password}
          hint="请输入密码"
          autoComplete="current-password"
          {...secret}
        />
      )}
    </>
  );
});

/**
 * Offers the mode that isn't active: in `password` mode `other` is `sms`, so the link reads 验证码登录
 * and a tap switches to the SMS code.
 */
const Links = observer(function Links({ state }: { state: UserPasswordLogonPageState }) {
  const other = state.mode === "password" ? "sms" : "password";
  return (
    <View style={styles.links}>
      <Link text={other === "sms" ? "验证码登录" : "密码登录"} onPress={() => state.switchMode(other)} />
      <View style={styles.divider} />
      <Link text="已有基金账号" onPress={() => state.loginWithFundAccount()} />
      <View style={styles.gap} />
      <Link text="忘记密码?" onPress={() => state.recoverPassword()} />
    </View>
  );
});

/**
 * The text is small, so `hitSlop` extends the area that reacts to a tap by 10 points on each side.
 */
function Link({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} hitSlop={10}>
      <Label size={12} color={AppColors.textSecondary}>
        {text}
      </Label>
    </Touchable>
  );
}

/**
 * `content` grows to at least the height of the scroll view, and `foot` takes what the form leaves
 * over and aligns its children to the end. Together they keep the logo at the bottom of a tall
 * screen, while a short screen scrolls. In the row of links, `gap` pushes the last link to the
 * right edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  close: { width: 56, height: 44, alignItems: "center", justifyContent: "center" },
  content: { flexGrow: 1, paddingHorizontal: 25 },
  greeting: { marginTop: 20, marginBottom: 24, gap: 10 },
  welcome: { flexDirection: "row", alignItems: "center" },
  register: { flexDirection: "row", alignItems: "center", gap: 6 },
  history: { height: 40, paddingLeft: 10, justifyContent: "center" },
  links: { flexDirection: "row", alignItems: "center", marginTop: 16 },
  divider: { width: 0.5, height: 12, marginHorizontal: 10, backgroundColor: AppColors.textSecondary },
  gap: { flex: 1 },
  login: { marginTop: 32, marginBottom: 16 },
  foot: { flex: 1, alignItems: "center", justifyContent: "flex-end", gap: 30, paddingTop: 40 },
});
