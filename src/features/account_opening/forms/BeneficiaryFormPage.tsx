/*
 * Shows `PersonForm` for the kind `beneficiary`, with the page's arguments as the record.
 */
import type { PageProps } from "@/ui_kit/navigation/pages";
import { PersonForm } from "./PersonForm";
import { beneficiary } from "./personKinds";

export function BeneficiaryFormPage({ args, page }: PageProps<"BeneficiaryFormPage">) {
  return <PersonForm kind={beneficiary} record={args} page={page} />;
}
