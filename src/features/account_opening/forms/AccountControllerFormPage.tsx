/*
 * Shows `PersonForm` for the kind `accountController`, with the page's arguments as the record to
 * edit.
 */
import type { PageProps } from "@/ui_kit/navigation/pages";
import { PersonForm } from "./PersonForm";
import { accountController } from "./personKinds";

export function AccountControllerFormPage({ args, page }: PageProps<"AccountControllerFormPage">) {
  return <PersonForm kind={accountController} record={args} page={page} />;
}
