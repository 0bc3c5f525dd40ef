import type { NativeStackNavigationOptions } from "@react-navigation/native-stack";
import { memo, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";

interface Descriptor {
  options: NativeStackNavigationOptions;
  render: () => ReactNode;
}

interface StackViewProps {
  state: { routes: Route[]; preloadedRoutes: Route[] };
  descriptors: Record<string, Descriptor>;
  describe: (route: Route, isPreloaded: true) => Descriptor;
}

interface Route {
  key: string;
}

/**
 * The open pages, one over the other, as a browser needs them. `metro.config.js` puts it in the place of the
 * navigator's own view, which works out a header for each page, though none has one.
 */
export function NativeStackView({ state, descriptors, describe }: StackViewProps): ReactNode {
  const { routes, preloadedRoutes } = state;
  const pages = routes.flatMap(({ key }) => (descriptors[key] ? [{ key, descriptor: descriptors[key] }] : []));
  const lowestInView = pages.findLastIndex(({ descriptor }) => descriptor.options.presentation !== "transparentModal");
  const shown = pages.map((page, index) => (
    <Page {...page} key={page.key} isOnTop={index === pages.length - 1} isInView={index >= lowestInView} />
  ));
  const prepared = preloadedRoutes.map((route) => (
    <Page descriptor={describe(route, true)} key={route.key} isOnTop={false} isInView={false} />
  ));
  return [...shown, ...prepared];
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
