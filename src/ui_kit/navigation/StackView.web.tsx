import type { NativeStackNavigationOptions } from "@react-navigation/native-stack";
import { memo, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";

interface Route {
  key: string;
}

interface Descriptor {
  route: Route;
  options: NativeStackNavigationOptions;
  render: () => ReactNode;
}

interface StackViewProps {
  state: { routes: Route[]; preloadedRoutes: Route[] };
  describe: (route: Route, isPreloaded: boolean) => Descriptor;
}

/**
 * The open pages, one over the other, as a browser needs them. `metro.config.js` puts it in the place of the
 * navigator's own view, which works out a header for each page, though none has one.
 */
export function NativeStackView({ state, describe }: StackViewProps): ReactNode {
  const open = state.routes.map((route) => describe(route, false));
  const prepared = state.preloadedRoutes.map((route) => describe(route, true));
  const top = open.length - 1;
  const lowestInView = open.findLastIndex(({ options }) => options.presentation !== "transparentModal");
  return [...open, ...prepared].map((descriptor, index) => (
    <Page
      key={descriptor.route.key}
      descriptor={descriptor}
      isOnTop={index === top}
      isInView={index >= lowestInView && index <= top}
    />
  ));
}

interface ShownPageProps {
  descriptor: Descriptor;
  isOnTop: boolean;
  isInView: boolean;
}

const Page = memo(function Page({ descriptor: { options, render }, isOnTop, isInView }: ShownPageProps) {
  return (
    <View aria-hidden={!isOnTop} style={[options.contentStyle, StyleSheet.absoluteFill, !isInView && styles.covered]}>
      {render()}
    </View>
  );
});

const styles = StyleSheet.create({ covered: { display: "none" } });
