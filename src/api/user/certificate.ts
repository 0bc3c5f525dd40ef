/**
 * Returns an ID number as it is printed, with a capital "X" at its end if it has one. The back-end compares it in this
 * form.
 */
export function upperCaseCertificate(certificateNo: string): string {
  return certificateNo.trim().toUpperCase();
}
