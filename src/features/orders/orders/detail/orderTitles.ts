/** "岚石创新成长混合A(000003)" as its name and its code. The name may have brackets of its own, and no code after it. */
export function nameAndCode(title: string): [name: string, code: string] {
  const [, name = title, code = ""] = /^(.*)\(([^()]*)\)$/.exec(title) ?? [];
  return [name, code];
}
