import type { PageName } from "@/ui_kit/navigation/pages";

export async function argumentsOf(_name: PageName): Promise<unknown> {
  return undefined;
}
