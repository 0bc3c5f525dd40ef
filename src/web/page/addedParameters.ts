import { sessionStore } from "@/core/store/SessionStore";

/** The word that web pages read as "not logged in". */
export const NO_TOKEN = "null";

/** What pages have been told since the app's start, as parameters. */
const told = new Set<string>();
const toldTokens = new Set<string>();

/** The session's token for a page of ours: whatever is told here is kept from others from then on. */
export function sessionToken(): string {
  const { token } = sessionStore;
  if (token) {
    told.add(plain(`token=${token}`));
    toldTokens.add(token);
  }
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

/** So many links may lie within each other. */
const DEEPEST = 5;

/**
 * The text as others may get it: without what the app has added to the address of a page, and by all means without a
 * token that pages know, whatever they call it.
 */
export function withoutAddedParameters(text: string): string {
  const tokens = [...toldTokens].map(inAnyForm).join("|");
  const rest = withoutAdded(text, DEEPEST);
  return tokens ? rest.replace(new RegExp(tokens, "gi"), NO_TOKEN) : rest;
}

/** Makes a pattern that finds the token in links too, however deep they lie. */
function inAnyForm(token: string): string {
  return token.replace(/\W/g, (sign) => {
    const code = sign.charCodeAt(0).toString(16).padStart(2, "0");
    return `(?:\\x${code}|%(?:25)*${code})`;
  });
}

/**
 * The text without what the app has added to addresses. Pages hand these on in many ways: with parameters of their own,
 * in another order, twice, or encoded within another link, which `depth` counts up to `deepest`. What a page itself
 * calls by the same names stays.
 */
export function withoutAdded(text: string, deepest: number, depth = 0): string {
  const [first = "", ...others] = text.split(signsAt(depth));
  const parts = [{ sign: "", text: first }];
  for (let index = 0; index < others.length; index += 2) {
    parts.push({ sign: others[index] ?? "", text: others[index + 1] ?? "" });
  }
  const dropped = placesOfAdded(parts.map((part) => plain(part.text)));
  const hasLinks = (part: string) => depth < deepest && part.includes(`%${"25".repeat(depth)}`);
  // The "?" of what is dropped goes to the next one that stays.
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
      return joint + (hasLinks(part.text) ? withoutAdded(part.text, deepest, depth + 1) : part.text);
    })
    .join("");
}

/** What parts an address, and ends it within a text, as it stands in a link that lies within `depth` others. */
function signsAt(depth: number): RegExp {
  if (depth === 0) return /([?#"'<>()[\]{}|,;\\]|&(?:amp;)?|[^!-~]+)/;
  const percent = `%${"25".repeat(depth - 1)}`;
  return new RegExp(`(${percent}(?:2[0236789C]|3[BCEF]|5[BCD]|7[BCD]|0[AD])|(?:${percent}[89A-F][0-9A-F])+)`, "i");
}

/** Further from its mark nothing is looked for. */
const FARTHEST = 40;

/** Finds around each mark the parameters that the app has added with it, and by all means those of the login. */
function placesOfAdded(parameters: string[]): Set<number> {
  const places = new Set<number>();
  const dropNearest = (mark: number, isAdded: (parameter: string) => boolean) => {
    const isSought = (place: number) => !places.has(place) && isAdded(parameters[place] ?? "");
    for (let distance = 0; distance < FARTHEST; distance++) {
      const place = [mark - distance, mark + distance].find(isSought);
      if (place !== undefined) {
        places.add(place);
        return;
      }
    }
  };
  const placesOf = (isSought: (parameter: string) => boolean) =>
    parameters.flatMap((parameter, place) => (isSought(parameter) ? place : []));
  const marks = placesOf((parameter) => parameter.startsWith(MARK));
  const tokens = placesOf((parameter) => parameter.startsWith("token=") && told.has(parameter));
  for (const mark of marks) for (const beginning of added) dropNearest(mark, (other) => other.startsWith(beginning));
  // Each login has named the user once. Where he is named again, the page itself has done so.
  for (const place of [...marks, ...tokens.filter((token) => !places.has(token))]) {
    places.add(place);
    dropNearest(place, (other) => other.startsWith("uid=") && told.has(other));
  }
  return places;
}

/** Decodes a text, however often it was encoded, and in whichever way its blanks and plus signs were. */
function plain(text: string, rounds = DEEPEST): string {
  try {
    const decoded = decodeURIComponent(text.replaceAll("+", " "));
    return decoded === text || rounds === 0 ? decoded : plain(decoded, rounds - 1);
  } catch {
    return text;
  }
}
