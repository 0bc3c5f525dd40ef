import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  NavigationContainer,
  StackActions,
} from "@react-navigation/native";
import { createNativeStackNavigator, type NativeStackNavigationOptions } from "@react-navigation/native-stack";
import { Activity, type ReactNode, useEffect, useLayoutEffect, useReducer, useRef, useState } from "react";
import { Animated, Platform, StyleSheet, View } from "react-native";
import { loadMorePictures } from "../pictures/pictures";
import { AppColors } from "../theme/AppColors";
import { unread, useReadAgain, useReadInside } from "../views/readerPlace";
import { LoadedView } from "./LoadedView";
import { type Navigator, pageStack } from "./PageStack";
import type { PageName, PageProps, PageRoute, RouteTable } from "./pages";
import { TapShield } from "./TapShield";

/** All that the navigator knows about a page. The `PageStack` has the rest. */
type Parameters = { name: PageName; id: number; isPrepared?: boolean; swipeBack?: boolean };
interface ShownRoute {
  key?: string;
  name: string;
  params?: object;
}

/** The name of the only `Stack.Screen`. It shows all pages, because more screens would make navigation slower. */
const SCREEN = "Page";

/** In milliseconds. The pictures that the first page doesn't need are loaded this long after the app has started. */
const START_HAS_SETTLED = 2_000;

/** In milliseconds. How long a transparent page takes to appear. */
const FADE_IN = 200;

const Stack = createNativeStackNavigator<{ [SCREEN]: Parameters }>();
const container = createNavigationContainerRef<{ [SCREEN]: Parameters }>();

const shownRoutes = (): ShownRoute[] => (container.isReady() ? (container.getRootState()?.routes ?? []) : []);
const idOf = (route: ShownRoute) => (route.params as Parameters).id;

/**
 * Counts how often the app has closed pages. Each time, a new `TapShield` catches the second tap of a double tap. A
 * swipe back isn't counted, because no double tap begins with it.
 */
let closings = 0;

/** The ids of the transparent pages. If the page below (`over`) closes, the transparent one closes too. */
let overlays: { id: number; over: number }[] = [];

function tellPageStack(): void {
  const overlaysOf = (page: number) => overlays.filter(({ over }) => over === page).map(({ id }) => id);
  pageStack.changed(shownRoutes().flatMap((route) => [idOf(route), ...overlaysOf(idOf(route))]));
}

function dispatch(action: NavigationAction): void {
  container.dispatch(action);
  tellPageStack();
}

function navigatorOf(table: RouteTable): Navigator {
  return {
    prepare: (name, id) => container.dispatch(CommonActions.preload(SCREEN, { name, id, isPrepared: true })),
    push(name, id) {
      const beneath = shownRoutes().at(-1);
      if (beneath && table[name as PageName].transparent) {
        overlays = [...overlays, { id, over: idOf(beneath) }];
        tellPageStack();
      } else dispatch(StackActions.push(SCREEN, { name, id }));
    },
    replaceTop: (name, id) => dispatch(StackActions.replace(SCREEN, { name, id })),
    keep(ids, added) {
      closings++;
      overlays = overlays.filter(({ id, over }) => ids.includes(id) && ids.includes(over));
      const state = container.getRootState();
      if (!state) return;
      const routes: ShownRoute[] = state.routes.filter((route) => ids.includes(idOf(route)));
      if (added) routes.push({ name: SCREEN, params: added });
      dispatch(CommonActions.reset({ ...state, index: routes.length - 1, routes }));
    },
    setSwipeBack(id, swipeBack) {
      const route = shownRoutes().find((candidate) => idOf(candidate) === id);
      if (route?.key) container.dispatch({ ...CommonActions.setParams({ swipeBack }), source: route.key });
    },
  };
}

/** The one navigator of the app. It opens with the page `first`, and then shows the pages of `pageStack`. */
export function PageNavigator({ routes, first }: { routes: RouteTable; first: { name: PageName; args?: unknown } }) {
  const [initialState] = useState(() => {
    pageStack.connect(navigatorOf(routes));
    const { id } = pageStack.create(first.name, first.args);
    return { routes: [{ name: SCREEN, params: { name: first.name, id } }] };
  });
  // Reports the first page before the page asks whether it is on top. The navigator would report it only later.
  useLayoutEffect(() => pageStack.changed(initialState.routes.map(idOf)), [initialState]);
  return (
    <WithOverlays routes={routes}>
      <NavigationContainer
        ref={container}
        initialState={initialState}
        documentTitle={{ enabled: false }}
        linking={{ enabled: false, prefixes: [] }}
        onReady={() => setTimeout(loadMorePictures, START_HAS_SETTLED)}
        onStateChange={tellPageStack}
      >
        <Stack.Navigator
          screenOptions={{
            headerShown: false,
            contentStyle: styles.page,
            // From iOS 26 on, a swipe right on a chart would close the page. A swipe from the edge still closes it.
            fullScreenGestureEnabled: false,
          }}
        >
          <Stack.Screen
            name={SCREEN}
            getId={({ params }) => String(params.id)}
            options={({ route: { params } }) => optionsOf(routes[params.name], params)}
          >
            {({ route: { params } }) => <OpenedPage route={routes[params.name]} {...params} />}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </WithOverlays>
  );
}

function optionsOf(route: PageRoute<PageName>, { swipeBack }: Parameters): NativeStackNavigationOptions {
  return {
    gestureEnabled: swipeBack ?? route.swipeBack ?? true,
    ...(route.still && { animation: "none" }),
  };
}

/**
 * Renders transparent pages above the navigator. If they were screens of the navigator, they would cover dialogs and
 * toasts on an iPhone, and Android couldn't replace the page below them.
 */
function WithOverlays({ routes, children: navigator }: { routes: RouteTable; children: ReactNode }) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => pageStack.onChange(redraw), []);
  const transparentPages = pageStack.open.filter(({ name }) => routes[name as PageName].transparent);
  const isCovered = transparentPages.some((page) => page.isOnTop());
  useReadAgain(isCovered);
  return (
    <>
      <View style={styles.navigator} {...unread(isCovered)}>
        {navigator}
      </View>
      {transparentPages.map((page) => (
        <Overlay key={page.id} isCovered={!page.isOnTop()}>
          <OpenedPage route={routes[page.name as PageName]} name={page.name as PageName} id={page.id} />
        </Overlay>
      ))}
      {/* When a page closes, the second of two quick taps must not reach the page below. */}
      <TapShield key={closings} />
    </>
  );
}

function Overlay({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  const opacity = useRef(new Animated.Value(0)).current;
  const [hasArrived, setHasArrived] = useState(false);
  const view = useReadInside(hasArrived && !isCovered);
  useEffect(() => {
    const appear = { toValue: 1, duration: FADE_IN, useNativeDriver: Platform.OS !== "web" };
    Animated.timing(opacity, appear).start(() => setHasArrived(true));
  }, [opacity]);
  return (
    <Animated.View
      ref={view}
      accessibilityViewIsModal
      style={[StyleSheet.absoluteFill, { opacity }, isCovered && styles.covered]}
    >
      {children}
    </Animated.View>
  );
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

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  navigator: { flex: 1 },
  covered: { display: "none" },
});
