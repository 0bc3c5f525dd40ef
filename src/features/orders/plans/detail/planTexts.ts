/** A plan's content is two lines, of which the second begins with a sign of its own. */
export function contentLines(aipContent = ""): [terms: string, transfer: string] {
  return around(aipContent, "\n@");
}

/** What stands before and after the amount of the next debit, whose place the sign keeps. */
export function debitTexts(nextTradeContent = ""): [before: string, after: string] {
  return around(nextTradeContent, "￥");
}

/** Without the mark, or without anything before it, nothing is told. */
function around(text: string, mark: string): [string, string] {
  const index = text.indexOf(mark);
  return index > 0 ? [text.slice(0, index), text.slice(index + mark.length)] : ["", ""];
}
