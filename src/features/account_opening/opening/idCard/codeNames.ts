/** Returns the word for a gender's code, which is "0" for women and "1" for men. */
export function genderName(code: string | undefined): string | undefined {
  return code && (code === "0" ? "女" : "男");
}

export function nationalityName(code: string | undefined): string | undefined {
  return code === "CN" ? "中国" : code;
}
