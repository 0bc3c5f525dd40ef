import { sessionStore } from "@/core/store/SessionStore";

/** The word that web pages read as "not logged in". */
export const NO_TOKEN = "null";

/** The parameters with tokens and user ids that web pages have got. They are removed from texts that are shared. */
const told = new Set<string>();
const toldTokens = new Set<string>();

/** Returns the session's token for one of our own pages. `withoutAddedParameters` removes this token from now on. */
export function sessionToken(): string {
  const { token } = sessionStore;
  if (token) {
    told.add(plain(`token=${token}`));
    toldTokens.add(token);
  }
  return token || NO_TOKEN;
}

/** Returns the parameters that tell one of our own pages who is logged in. */
export function sessionParameters(): string[] {
  const uid = sessionStore.user?.uid;
  if (uid === undefined) return [`token=${sessionToken()}`];
  told.add(`uid=${uid}`);
  return [`token=${sessionToken()}`, `uid=${uid}`];
}

/** The beginnings of the parameters that the app adds to a web page's address, in this order. `uid` may follow. */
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

/**
 * Only the app adds a parameter of this name. The app's other parameters are recognised because they stand near it.
 * Their names alone aren't enough, because web pages may use the same names.
 */
const MARK = "appMaxHeight=";

/** Links within links are searched for the app's parameters up to this depth. */
const DEEPEST = 5;

/**
 * Returns the text as other people and sites may get it: without the parameters that the app has added to addresses,
 * and without any token that web pages know, even under another name.
 */
export function withoutAddedParameters(text: string): string {
  const tokens = [...toldTokens].map(inAnyForm).join("|");
  const rest = withoutAdded(text, DEEPEST);
  return tokens ? rest.replace(new RegExp(tokens, "gi"), NO_TOKEN) : rest;
}

/** Returns a pattern for the token, even if it was URL-encoded several times, as in a link within a link. */
function inAnyForm(token: string): string {
  return token.replace(/\W/g, (sign) => {
    const code = sign.charCodeAt(0).toString(16).padStart(2, "0");
    return `(?:\\x${code}|%(?:25)*${code})`;
  });
}

/**
 * Returns the text without the parameters that the app has added to addresses, even if web pages have reordered,
 * repeated or mixed them with their own. A page's own parameters stay, even if they have the same names. Links within
 * links are searched too, up to the depth `deepest`.
 */
export function withoutAdded(text: string, deepest: number, depth = 0): string {
  const [first = "", ...others] = text.split(signsAt(depth));
  const parts = [{ sign: "", text: first }];
  for (let index = 0; index < others.length; index += 2) {
    parts.push({ sign: others[index] ?? "", text: others[index + 1] ?? "" });
  }
  const dropped = placesOfAdded(parts.map((part) => plain(part.text)));
  const hasLinks = (part: string) => depth < deepest && part.includes(`%${"25".repeat(depth)}`);
  // If the parameter after the "?" is removed, the next one that stays gets the "?".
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

/**
 * Returns a pattern for the characters that separate parameters or end an address. Within `depth` links, these
 * characters are URL-encoded `depth` times.
 */
function signsAt(depth: number): RegExp {
  if (depth === 0) return /([?#"'<>()[\]{}|,;\\]|&(?:amp;)?|[^!-~]+)/;
  const percent = `%${"25".repeat(depth - 1)}`;
  return new RegExp(`(${percent}(?:2[0236789C]|3[BCEF]|5[BCD]|7[BCD]|0[AD])|(?:${percent}[89A-F][0-9A-F])+)`, "i");
}

/** The app's other parameters are searched near a `MARK`, fewer than this many places away. */
const FARTHEST = 40;

/** Returns the indexes of the parameters that the app has added: those near a `MARK`, and known tokens anywhere. */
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
  // The app adds at most one `uid` with each token, so only the nearest one is removed. Others belong to the page.
  for (const place of [...marks, ...tokens.filter((token) => !places.has(token))]) {
    places.add(place);
    dropNearest(place, (other) => other.startsWith("uid=") && told.has(other));
  }
  return places;
}

/** Decodes a text that may be URL-encoded several times, so that it can be compared. Plus signs stand for spaces. */
function plain(text: string, rounds = DEEPEST): string {
  try {
    const decoded = decodeURIComponent(text.replaceAll("+", " "));
    return decoded === text || rounds === 0 ? decoded : plain(decoded, rounds - 1);
  } catch {
    return text;
  }
}
