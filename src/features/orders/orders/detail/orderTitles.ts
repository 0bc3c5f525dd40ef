/** Splits "岚石创新成长混合A(000003)" into name and code. Names may contain brackets, and the code may be missing. */
export function nameAndCode(title: string): [name: string, code: string] {
  const [, name = title, code = ""] = /^(.*)\(([^()]*)\)$/.exec(title) ?? [];
  return [name, code];
}
