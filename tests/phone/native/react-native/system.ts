import { done, type NativeCode, nothing } from "../NativeCode";

const reactNativeVersion = { major: 0, minor: 86, patch: 3 };
const answers = (answer: unknown) => (tell: (answer: unknown) => void) => tell(answer);

/** The native modules of React Native itself. */
export const system: NativeCode = ({ system, screen, origin, note, report }) => {
  const linking = {
    getInitialURL: async () => null,
    canOpenURL: async () => true,
    openURL: async (address: string) => note(`open ${address}`),
    openSettings: async () => note("settings"),
  };
  const tellError = ({ message, stack = [] }: { message: string; stack?: { methodName: string }[] }) =>
    report([message, ...stack.slice(0, 12).map(({ methodName }) => methodName)].join("\n  "));

  const say = (text: string) => note(`say ${text}`);

  return {
    PlatformConstants: {
      getConstants: () => ({
        isTesting: false,
        reactNativeVersion,
        ...(system === "ios"
          ? { osVersion: "17.4", systemName: "iOS", interfaceIdiom: "phone" }
          : {
              Version: 34,
              Release: "14",
              Model: "Pixel 8",
              Brand: "google",
              Manufacturer: "Google",
              uiMode: "normal",
            }),
      }),
    },
    DeviceInfo: { getConstants: () => ({ Dimensions: dimensions(system, screen), isEdgeToEdge: true }) },
    SourceCode: { getConstants: () => ({ scriptURL: `${origin}/index.bundle` }) },
    I18nManager: { getConstants: () => ({ isRTL: false, localeIdentifier: "zh_CN" }) },
    AppState: {
      getConstants: () => ({ initialAppState: "active" }),
      getCurrentAppState: answers({ app_state: "active" }),
    },
    Appearance: { getColorScheme: () => "light", setColorScheme: nothing },
    StatusBarManager: {
      getConstants: () => ({ HEIGHT: screen.insets.top, DEFAULT_BACKGROUND_COLOR: 0 }),
      getHeight: answers({ height: screen.insets.top }),
      setStyle: (style: string) => {
        screen.isBarLight = style === "light-content";
      },
      setHidden: nothing,
      setColor: nothing,
      setTranslucent: nothing,
      setNetworkActivityIndicatorVisible: nothing,
    },
    KeyboardObserver: {},
    ExceptionsManager: {
      reportException: tellError,
      reportFatalException: report,
      reportSoftException: report,
      updateExceptionMessage: nothing,
      dismissRedbox: nothing,
    },
    IntentAndroid: linking,
    LinkingManager: linking,
    DeviceEventManager: { invokeDefaultBackPressHandler: () => note("leave the app") },
    Vibration: { vibrate: nothing, vibrateByPattern: nothing, cancel: nothing },
    SoundManager: { playTouchSound: nothing },
    ImageLoader: {
      getSize: async () => (system === "ios" ? [300, 400] : { width: 300, height: 400 }),
      prefetchImage: async () => true,
    },
    AccessibilityInfo: {
      isReduceMotionEnabled: answers(false),
      isTouchExplorationEnabled: answers(false),
      isAccessibilityServiceEnabled: answers(false),
      announceForAccessibility: say,
    },
    AccessibilityManager: {
      getCurrentReduceMotionState: answers(false),
      getCurrentVoiceOverState: answers(false),
      announceForAccessibility: say,
    },
    HeadlessJsTaskSupport: { notifyTaskFinished: nothing, notifyTaskRetry: done },
    NativeReactNativeFeatureFlagsCxx: {},
  };
};

/** Android measures the screen in pixels, iOS in points. */
export function dimensions(system: string, { width, height }: { width: number; height: number }): object {
  const scale = 3;
  const onIos = { width, height, scale, fontScale: 1 };
  if (system === "ios") return { window: onIos, screen: onIos };
  const onAndroid = { width: width * scale, height: height * scale, scale, fontScale: 1, densityDpi: 160 * scale };
  return { windowPhysicalPixels: onAndroid, screenPhysicalPixels: onAndroid };
}
