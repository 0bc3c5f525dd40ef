import type { BasicInfoFormVO } from "@/api/user/basicInfo";

/** The answers to the question where the user pays taxes, in the order shown. */
export const taxIdentities = [
  { taxesType: "1", taxesName: "中国居民税收身份" },
  { taxesType: "2", taxesName: "非中国居民税收身份" },
  { taxesType: "3", taxesName: "即是中国居民税收身份也是其他身份" },
] as const;

export type TaxIdentity = (typeof taxIdentities)[number];

/**
 * Finds the answer in a record by `taxesName`, or by `taxesType` if there is no name. By default, the user pays taxes
 * only in China.
 */
export function taxIdentityOf({ taxesName, taxesType }: BasicInfoFormVO): TaxIdentity {
  const isMeant = taxesName
    ? (identity: TaxIdentity) => identity.taxesName === taxesName
    : (identity: TaxIdentity) => identity.taxesType === taxesType;
  return taxIdentities.find(isMeant) ?? taxIdentities[0];
}
