import { Children, Fragment, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Line } from "@/ui_kit/forms/Line";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** Holds the details that an answer asks for, `DetailField`s, with lines between them. */
export function DetailsBox({ children }: { children: ReactNode }) {
  return (
    <View style={styles.box}>
      {Children.toArray(children).map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows keep their places
        <Fragment key={index}>
          {index > 0 && <Line color={AppColors.shadow} height={0.5} margin={styles.line} />}
          {row}
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: 15, borderRadius: 8, backgroundColor: AppColors.goldGround },
  line: { marginHorizontal: 11 },
});
