import { sessionStore } from "@/core/store/SessionStore";

/** The word that web pages read as "not logged in". */
export const NO_TOKEN = "null";

/** What pages have been told since the app's start, as parameters. */
const told = new Set<string>();

/** The session's token, for a page of ours. */
export function sessionToken(): string {
  const { token } = sessionStore;
  if (token) told.add(plain(`token=${token}`));
  return token || NO_TOKEN;
}

/** Who is logged in, for the address of a page of ours. */
export function sessionParameters(): string[] {
  const uid = sessionStore.user?.uid;
  if (uid === undefined) return [`token=${sessionToken()}`];
  told.add(`uid=${uid}`);
  return [`token=${sessionToken()}`, `uid=${uid}`];
}

/** How the parameters begin that the app adds to the address of a page, in its order. */
const added = [
  "from=qlo_app",
  "source=APP",
  "env=",
  "appbarHeight=",
  "appMaxHeight=",
  "appVersion=",
  "build=",
  "token=",
];

/** By this one an address is known to be the app's doing: others may have parameters called like the rest. */
const MARK = "appMaxHeight=";

/**
 * The text as others may get it: without what the app has added to the address of a page. Pages hand on their addresses
 * in many ways: with parameters of their own, in another order, twice, or encoded within another link, which `depth`
 * counts up to `deepest`. What a page itself calls by the same names stays.
 */
export function withoutAddedParameters(text: string, deepest = Number.POSITIVE_INFINITY, depth = 0): string {
  const [first = "", ...others] = text.split(signsAt(depth));
  const parts = [{ sign: "", text: first }];
  for (let index = 0; index < others.length; index += 2) {
    parts.push({ sign: others[index] ?? "", text: others[index + 1] ?? "" });
  }
  const dropped = placesOfAdded(parts.map((part) => plain(part.text)));
  const hasLinks = (part: string) => depth < deepest && part.includes(`%${"25".repeat(depth)}`);
  let opening = "";
  return parts
    .map((part, place) => {
      const sign = plain(part.sign);
      if (dropped.has(place)) {
        if (/[?#]/.test(sign)) opening = part.sign;
        return /[?#&]/.test(sign) ? "" : part.sign;
      }
      const joint = sign.startsWith("&") && opening ? opening : part.sign;
      opening = "";
      return joint + (hasLinks(part.text) ? withoutAddedParameters(part.text, deepest, depth + 1) : part.text);
    })
    .join("");
}

/** What parts an address, and ends it within a text, as it stands in a link that lies within `depth` others. */
function signsAt(depth: number): RegExp {
  if (depth === 0) return /([?#"'<>\\]|&(?:amp;)?|[^!-~]+)/;
  return new RegExp(`(%${"25".repeat(depth - 1)}(?:3F|26|2[0237]|3[CE]|5C|0[AD]|[89A-F][0-9A-F]))`, "i");
}

/** Around each mark those that the app has added with it, and by all means the login. */
function placesOfAdded(parameters: string[]): Set<number> {
  const places = new Set<number>();
  const dropNearest = (mark: number, isAdded: (parameter: string) => boolean) => {
    const matches = [...parameters.keys()].filter((place) => !places.has(place) && isAdded(parameters[place] ?? ""));
    const [nearest] = matches.sort((one, other) => Math.abs(one - mark) - Math.abs(other - mark));
    if (nearest !== undefined) places.add(nearest);
  };
  for (const [place, parameter] of parameters.entries()) {
    if (!parameter.startsWith(MARK)) continue;
    for (const beginning of added) dropNearest(place, (other) => other.startsWith(beginning));
    dropNearest(place, (other) => other.startsWith("uid=") && told.has(other));
  }
  for (const [place, parameter] of parameters.entries()) {
    if (parameter.startsWith("token=") && told.has(parameter)) places.add(place);
  }
  return places;
}

/** However often it was encoded, and in whichever way blanks and plus signs were. */
function plain(text: string): string {
  try {
    const decoded = decodeURIComponent(text.replaceAll("+", " "));
    return decoded === text ? text : plain(decoded);
  } catch {
    return text;
  }
}
