import type { NativeCode } from "./NativeCode";

export const reactNativeSvg: NativeCode = () => ({ RNSVGSvgViewModule: {}, RNSVGRenderableModule: {} });
