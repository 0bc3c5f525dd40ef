import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { colourOf, css, escaped, looksOf } from "./css";
import type { Display } from "./Display";
import { drawIcon } from "./drawIcon";
import type { Phone } from "./Phone";
import { linesOf, type Span } from "./text";
import { type Box, isHidden, isInput, isScrollView, isText, type View } from "./View";

const ROOT = join(__dirname, "../..");

/** Saves a picture of the phone's screen. A browser draws each view at the place that it has on the phone. */
export async function draw(phone: Phone, page: Page, path: string): Promise<void> {
  const { width } = phone.screen;
  const { height } = phone.display;
  await page.setViewportSize({ width, height });
  await page.setContent(pageOf(phone), { waitUntil: "load" });
  await page.evaluate(() => document.fonts.ready);
  await page.screenshot({ path });
}

const numberFonts = { "DIN-Regular": "400Regular", "DIN-Medium": "500Medium", "DIN-Bold": "700Bold" };
const fontFaces = Object.entries(numberFonts).map(([name, file]) => {
  const font = readFileSync(join(ROOT, `node_modules/@expo-google-fonts/barlow/${file}/Barlow_${file}.ttf`));
  return `@font-face { font-family: ${name}; src: url(${dataUrl("font/ttf", font)}); }`;
});

function pageOf(phone: Phone): string {
  const { height, views } = phone.display;
  return `<!doctype html><meta charset="utf-8"><style>${fontFaces.join("")}
    body { margin: 0; font-family: "Noto Sans CJK SC", sans-serif; }
    div { position: absolute; box-sizing: border-box; isolation: isolate; white-space: pre; }
    .spinner { inset: 10%; border: 2px dashed #999; border-radius: 50%; }
    img, svg { position: absolute; width: 100%; height: 100%; }
  </style><div style="width:${phone.screen.width}px;height:${height}px;overflow:hidden">
    ${views.map((view) => drawView(phone.display, view)).join("")}${drawBars(phone)}</div>`;
}

function drawView(display: Display, view: View): string {
  const box = display.boxOf(view);
  if (!box || isHidden(view)) return "";
  const props = display.propsOf(view);
  const cuts = props.overflow === "hidden" || isScrollView(view) || isInput(view) || view.name === "RNSScreen";
  const style = [placeOf(box), looksOf(props), cuts ? "overflow:hidden;" : ""].join("");
  return `<div style="${escaped(style)}">${contentOf(display, { ...view, props }, box)}</div>`;
}

const placeOf = ({ x, y, width, height }: Pick<Box, "x" | "y" | "width" | "height">) =>
  `left:${x}px;top:${y}px;width:${width}px;height:${height}px;`;

function contentOf(display: Display, view: View, box: Box): string {
  const { name, props, children } = view;
  if (isText(view) || isInput(view)) return drawText(view, box);
  if (/^RNSVGSvgView/.test(name)) {
    const frame = props.vbWidth ? `viewBox="${[props.minX, props.minY, props.vbWidth, props.vbHeight].join(" ")}"` : "";
    return `<svg ${frame} style="color:${colourOf(props.tintColor ?? props.color)}">${children.map(drawIcon).join("")}</svg>`;
  }
  if (/Image/.test(name)) return drawImage(view);
  if (/WebView(Module)?$/.test(name)) return drawWebPage(view);
  if (/ActivityIndicator|ProgressBar/.test(name)) return '<div class="spinner"></div>';
  const { x, y } = display.scrollOf(view);
  // A child's place includes its parent's border in React Native, but not in CSS. So the border is subtracted.
  const left = x + borderOf(view, "Left");
  const top = y + borderOf(view, "Top");
  const inside = children.map((child) => drawView(display, child)).join("");
  return left || top ? `<div style="inset:0;transform:translate(${-left}px,${-top}px)">${inside}</div>` : inside;
}

const borderOf = ({ props }: View, side: "Left" | "Top") =>
  Number(props[`border${side}Width`] ?? props.borderWidth ?? 0);

/** Draws a text with the same line breaks as in the phone's layout. */
function drawText(view: View, box: Box): string {
  const { textAlign = "left" } = view.props;
  const side = (name: string, both: string) =>
    Number(view.props[`padding${name}`] ?? view.props[`padding${both}`] ?? view.props.padding ?? 0);
  const [left, top] = [side("Left", "Horizontal"), side("Top", "Vertical")];
  const width = box.width - left - side("Right", "Horizontal");
  const lines = linesOf(view, width);
  const free = box.height - top - side("Bottom", "Vertical") - lines.reduce((sum, { height }) => sum + height, 0);
  let y = top + (isCentred(view) ? Math.max(0, free / 2) : 0);
  return lines
    .map(({ spans, height, isCut }) => {
      const place = placeOf({ x: left, y, width, height });
      y += height;
      const font = `font-size:${spans[0]?.style.fontSize ?? 14}px;line-height:${height}px;text-align:${textAlign};`;
      const end = isCut ? "overflow:hidden;text-overflow:ellipsis" : "";
      return `<div style="${place}${font}${end}">${spans.map(drawSpan).join("")}</div>`;
    })
    .join("");
}

/** Whether a text is in the middle of its height. An iPhone's inputs of several lines begin at the top. */
const isCentred = (view: View) => isInput(view) && !/Multiline/.test(view.name);

function drawSpan({ text, style }: Span): string {
  const { fontSize = 14, fontWeight, fontFamily, letterSpacing, color, textDecorationLine } = style;
  const looks = css([
    ["font-size", `${fontSize}px`],
    ["font-weight", fontFamily ? undefined : fontWeight],
    ["font-family", fontFamily],
    ["letter-spacing", letterSpacing && `${letterSpacing}px`],
    ["color", colourOf(color)],
    ["text-decoration", textDecorationLine],
  ]);
  return `<span style="${looks}">${escaped(text)}</span>`;
}

/** The app's own pictures are read from the project, others come from the simulated servers. */
function drawImage({ props }: View): string {
  const source = [props.source ?? props.src].flat()[0] as { uri?: string } | undefined;
  if (!source?.uri) return "";
  const [, own] = /\/assets\/(?:\?unstable_path=)?([^?&]+)/.exec(decodeURIComponent(source.uri)) ?? [];
  const file = own && join(ROOT, own);
  const address =
    file && existsSync(file) ? dataUrl(`image/${file.split(".").at(-1)}`, readFileSync(file)) : source.uri;
  const fit = String(props.resizeMode ?? props.contentFit ?? "cover");
  const objectFit = { stretch: "fill", center: "none" }[fit] ?? fit;
  return `<img src="${escaped(address)}" style="object-fit:${objectFit}">`;
}

/** Draws only a placeholder, because a web page looks the same in every browser. */
function drawWebPage({ props }: View): string {
  const { uri = "" } = (props.newSource ?? {}) as { uri?: string };
  return `<div style="inset:0;padding:16px;overflow:hidden;background:#eef;font-size:12px">网页 ${escaped(uri.split("?")[0] ?? "")}</div>`;
}

function dataUrl(type: string, bytes: Buffer): string {
  return `data:${type};base64,${bytes.toString("base64")}`;
}

/** Draws the system's bars over the app. An iPhone in landscape has no upper bar. */
function drawBars({ display: { height }, screen: { width, insets, isBarLight } }: Phone): string {
  const colour = isBarLight ? "white" : "black";
  const time = `<div style="left:${insets.left + 24}px;top:${insets.top / 2 - 8}px;font:600 14px/16px sans-serif;color:${colour}">10:30</div>`;
  return `${insets.top > 0 ? time : ""}
    <div style="left:${width * 0.32}px;top:${height - 9}px;width:${width * 0.36}px;height:5px;border-radius:3px;background:black"></div>`;
}
