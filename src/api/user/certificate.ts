/** Certificate numbers are compared by the back-end as they are printed: a final "x" is a capital. */
export function upperCaseCertificate(certificateNo: string): string {
  return certificateNo.trim().toUpperCase();
}
