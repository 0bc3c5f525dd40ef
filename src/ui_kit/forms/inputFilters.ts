/** A text as the user has just left it, and where the caret stands in it. */
export interface Edit {
  text: string;
  caret: number;
}

/** Says what becomes of an edit of the text `before`. */
export type InputFilter = (edit: Edit, before: string) => Edit;

/** Lets only these characters through, typed or pasted. */
export function admit(characters: RegExp): InputFilter {
  const admitted = (text: string) => [...text].filter((character) => characters.test(character)).join("");
  return ({ text, caret }) => ({ text: admitted(text), caret: admitted(text.slice(0, caret)).length });
}

export const digitsOnly = admit(/[0-9]/);
export const withoutBlanks = admit(/\S/);
/** What an identity number is made of. */
export const idNumberCharacters = admit(/[0-9Xx]/);
/** For addresses: no emoji, nor anything else that the back-end can't keep. */
export const addressInputFilter = admit(
  /[\u0020-\u007E\u0080-\u00BE\u2000-\u201F\u2E80-\uA4CF\uF900-\uFAFF\uFE30-\uFE4F\uFF00-\uFFEF\r\n]/,
);

function refuse(edit: Edit, before: string): Edit {
  return { text: before, caret: Math.max(0, before.length - (edit.text.length - edit.caret)) };
}

/** A full text takes no more; of what is put into another, only the part that fits. */
export function limitLength(maxLength: number): InputFilter {
  return (edit, before) => {
    if ([...edit.text].length <= maxLength) return edit;
    if ([...before].length >= maxLength) return refuse(edit, before);
    const end = [...edit.text.slice(edit.caret)].slice(0, maxLength);
    const start = [...edit.text.slice(0, edit.caret)].slice(0, maxLength - end.length).join("");
    return { text: start + end.join(""), caret: start.length };
  };
}

/** "6222020200112233445" with 4 gives "6222 0202 0011 2233 445". */
export function groupCharacters(text: string, groupSize: number): string {
  if (groupSize < 1 || groupSize >= [...text].length) return text;
  const characters = [...text.replaceAll(" ", "")];
  return characters
    .map((character, index) => {
      const endsGroup = index > 0 && (index + 1) % groupSize === 0 && index + 1 < characters.length;
      return endsGroup ? `${character} ` : character;
    })
    .join("");
}

/** For amounts of money and shares: at most two decimals. An edit that breaks the rule changes nothing. */
export const AmountInputFormatter = {
  filterEdit(edit: Edit, before: string): Edit {
    const { text } = edit;
    const point = text.indexOf(".");
    if (text === "" || text === before || point < 0) return edit;
    const decimals = text.length - point - 1;
    const isRefused = point === 0 || decimals > 2 || text.indexOf(".", point + 1) >= 0;
    return isRefused ? refuse(edit, before) : edit;
  },
};
