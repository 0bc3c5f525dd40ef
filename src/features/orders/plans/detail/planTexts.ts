/** Splits the text about a plan at the "@": first its amount and cycle, then where the money comes from and goes to. */
export function contentLines(aipContent = ""): [terms: string, transfer: string] {
  return around(aipContent, "\n@");
}

/** Splits the text about the next debit where the amount is to be shown. The sign ￥ marks that place. */
export function debitTexts(nextTradeContent = ""): [before: string, after: string] {
  return around(nextTradeContent, "￥");
}

/** Returns the text before and after `mark`. Both are empty if the mark is missing or comes first. */
function around(text: string, mark: string): [string, string] {
  const index = text.indexOf(mark);
  return index > 0 ? [text.slice(0, index), text.slice(index + mark.length)] : ["", ""];
}
