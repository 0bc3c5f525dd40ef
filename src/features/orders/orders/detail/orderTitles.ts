/** "岚石创新成长混合A(000003)" as its name and its code. The name may have brackets of its own. */
export function nameAndCode(title: string): [name: string, code: string] {
  const bracket = title.lastIndexOf("(");
  return bracket < 0 ? [title, ""] : [title.slice(0, bracket), title.slice(bracket + 1, -1)];
}
