import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { scaled } from "@/ui_kit/layout/screen";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Touchable } from "@/ui_kit/views/Touchable";
import { InfoMark, InformationRow } from "./InformationRow";
import { PersonalUserInformationPageState } from "./PersonalUserInformationPageState";

const HOW_TO_CORRECT =
  "如需更正“姓名”、“性别”、“出生日期”、“国籍（地区）”、“证件类型”、“证件号码”、“住址”、“证件有效期”等基本信息，可通过重新上传证件照片或联系客服的方式予以更正。";

/** The data that the fund house has about the user, who can change some of it here. */
export const PersonalUserInformationPage = observer(function PersonalUserInformationPage(
  _: PageProps<"PersonalUserInformationPage">,
) {
  const state = usePageState(() => new PersonalUserInformationPageState());
  const { bottom } = useSafeAreaInsets();
  const { info } = state;
  return (
    <View style={styles.page}>
      <AppBar title="" />
      <EdgedScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 24 }]}>
        <View style={styles.heading}>
          <Label role="heading" size={scaled(24)} weight="500" color={AppColors.textTitle}>
            用户信息
          </Label>
          <InfoMark about="用户信息" note={HOW_TO_CORRECT} size={18} />
        </View>
        {info.status === "failed" ? (
          <LoadFailureView onRetry={() => info.load()} />
        ) : (
          state.groups.map(({ title, rows }, position) => (
            <View key={title}>
              <View style={styles.title}>
                <Label role="heading" aria-level={2} size={15} weight="500" color={AppColors.textTitle}>
                  {title}
                </Label>
                {position === 0 && <CopyButton onPress={() => state.copy()} />}
              </View>
              {rows.map((row, index) => (
                <InformationRow
                  key={row.label}
                  row={row}
                  isWaiting={state.isWaiting}
                  isSaving={state.isSaving(row)}
                  isTinted={index % 2 === 0}
                  onEdit={() => state.edit(row)}
                />
              ))}
            </View>
          ))
        )}
      </EdgedScrollView>
    </View>
  );
});

function CopyButton({ onPress }: { onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.copy}>
      <Label size={13} color="#448AFF">
        复制个人信息
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { flexGrow: 1, paddingHorizontal: 16, paddingTop: 12 },
  heading: { flexDirection: "row", alignItems: "center", paddingHorizontal: 8 },
  title: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    marginTop: 8,
    paddingHorizontal: 8,
  },
  copy: { minHeight: 44, justifyContent: "center" },
});
