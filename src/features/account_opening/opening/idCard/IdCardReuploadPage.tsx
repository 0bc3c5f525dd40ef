import { StyleSheet } from "react-native";
import { sessionStore } from "@/core/store/SessionStore";
import { scaled } from "@/ui_kit/layout/screen";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { IdCardForm } from "./IdCardForm";
import { IdCardReuploadPageState } from "./IdCardReuploadPageState";

export function IdCardReuploadPage({ args, page }: PageProps<"IdCardReuploadPage">) {
  const state = usePageState(() => new IdCardReuploadPageState(page, args));
  return (
    <IdCardForm
      heading={
        <Label role="heading" size={scaled(24)} weight="500" color={AppColors.textTitle} style={styles.heading}>
          证件上传
        </Label>
      }
      card={state.card}
      mobile={sessionStore.user?.clientInfo?.mobile}
      onNext={() => state.submit()}
    />
  );
}

const styles = StyleSheet.create({ heading: { marginTop: 20, marginHorizontal: 16 } });
