import { Children, Fragment, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Line } from "@/ui_kit/forms/Line";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** A box for the details that an answer needs: rows of `DetailInput` and `DetailChoice`, with lines between them. */
export function DetailsBox({ children }: { children: ReactNode }) {
  return (
    <View style={styles.box}>
      {Children.toArray(children).map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows never change their order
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
