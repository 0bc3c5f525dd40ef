/**
 * Returns a certificate number as it is printed, with a capital "X" at its end, because the back-end compares it so.
 */
export function upperCaseCertificate(certificateNo: string): string {
  return certificateNo.trim().toUpperCase();
}
