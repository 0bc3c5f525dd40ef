import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  NavigationContainer,
  StackActions,
} from "@react-navigation/native";
import { createNativeStackNavigator, type NativeStackNavigationOptions } from "@react-navigation/native-stack";
import { Activity, useLayoutEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { loadMorePictures } from "../pictures/pictures";
import { AppColors } from "../theme/AppColors";
import { LoadedView } from "./LoadedView";
import { type Navigator, pageStack } from "./PageStack";
import type { PageName, PageProps, PageRoute, RouteTable } from "./pages";
import { TapShield } from "./TapShield";

/** All that the navigator itself knows of a page; the rest lies in the page stack. */
type Parameters = { name: PageName; id: number; isPrepared?: boolean; swipeBack?: boolean };
interface ShownRoute {
  key?: string;
  name: string;
  params?: object;
}

/** One screen shows every page: the navigator goes through all of its screens whenever something moves. */
const SCREEN = "Page";

/** The pictures of later pages are loaded by then, if no page has asked for them before. */
const START_HAS_SETTLED = 2_000;

const Stack = createNativeStackNavigator<{ [SCREEN]: Parameters }>();
const container = createNavigationContainerRef<{ [SCREEN]: Parameters }>();

const shownRoutes = (): ShownRoute[] => (container.isReady() ? (container.getRootState()?.routes ?? []) : []);
const idOf = (route: ShownRoute) => (route.params as Parameters).id;

function tellPageStack(): void {
  pageStack.changed(shownRoutes().map(idOf));
}

function dispatch(action: NavigationAction): void {
  container.dispatch(action);
  tellPageStack();
}

/** Of `table` it needs to know which pages are transparent: phones are particular about what lies beneath those. */
function navigatorOf(table: RouteTable): Navigator {
  const isTransparent = ({ params }: ShownRoute) => table[(params as Parameters).name].transparent;
  return {
    prepare: (name, id) => container.dispatch(CommonActions.preload(SCREEN, { name, id, isPrepared: true })),
    push(name, id) {
      const routes = shownRoutes();
      if (routes.some(isTransparent)) this.keep(routes.map(idOf), { name, id });
      else dispatch(StackActions.push(SCREEN, { name, id }));
    },
    replaceTop: (name, id) => dispatch(StackActions.replace(SCREEN, { name, id })),
    keep(ids, added) {
      const state = container.getRootState();
      if (!state) return;
      const isKept = (route?: ShownRoute) => route !== undefined && ids.includes(idOf(route));
      // A transparent page goes with the one it lies on: Android fails when it has to show another one there.
      const routes: ShownRoute[] = state.routes.filter(
        (route, index, all) => isKept(route) && (isKept(all[index - 1]) || !isTransparent(route)),
      );
      if (added) routes.push({ name: SCREEN, params: added });
      // Where pages open and close above a transparent one, Android would show a prepared page unasked, and iOS would
      // open it beneath. It is given up, and drawn when it is pushed.
      const nonePrepared = routes.some(isTransparent) && { preloadedRoutes: [] };
      dispatch(CommonActions.reset({ ...state, index: routes.length - 1, routes, ...nonePrepared }));
    },
    setSwipeBack(id, swipeBack) {
      const route = shownRoutes().find((candidate) => idOf(candidate) === id);
      if (route?.key) container.dispatch({ ...CommonActions.setParams({ swipeBack }), source: route.key });
    },
  };
}

/** The one navigator of the app. It opens with `first` and shows what the page stack is told to open. */
export function PageNavigator({ routes, first }: { routes: RouteTable; first: { name: PageName; args?: unknown } }) {
  const [initialState] = useState(() => {
    pageStack.connect(navigatorOf(routes));
    const { id } = pageStack.create(first.name, first.args);
    return { routes: [{ name: SCREEN, params: { name: first.name, id } }] };
  });
  // The navigator tells of the first page only after that page has asked whether it is on top.
  useLayoutEffect(() => pageStack.changed(initialState.routes.map(idOf)), [initialState]);
  return (
    <NavigationContainer
      ref={container}
      initialState={initialState}
      documentTitle={{ enabled: false }}
      linking={{ enabled: false, prefixes: [] }}
      onReady={() => setTimeout(loadMorePictures, START_HAS_SETTLED)}
      onStateChange={tellPageStack}
    >
      <Stack.Navigator screenOptions={{ headerShown: false, contentStyle: styles.page }}>
        <Stack.Screen
          name={SCREEN}
          getId={({ params }) => String(params.id)}
          options={({ route: { params } }) => optionsOf(routes[params.name], params)}
        >
          {({ route: { params } }) => <OpenedPage route={routes[params.name]} {...params} />}
        </Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  );
}

function optionsOf(route: PageRoute<PageName>, { swipeBack }: Parameters): NativeStackNavigationOptions {
  return {
    gestureEnabled: swipeBack ?? route.swipeBack ?? true,
    ...(route.still && { animation: "none" }),
    ...(route.transparent && { presentation: "transparentModal", animation: "fade", contentStyle: undefined }),
  };
}

function OpenedPage({ route, id, isPrepared }: Parameters & { route: PageRoute<PageName> }) {
  const [page] = useState(() => pageStack.get(id));
  if (!page) return null;
  const given = { args: page.args, page } as PageProps<PageName>;
  return (
    <Activity mode={isPrepared ? "hidden" : "visible"}>
      <LoadedView
        source={route}
        given={given}
        page={page}
        meanwhile={<View style={!route.transparent && styles.page} />}
      />
      <TapShield />
    </Activity>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.pageBackground } });
