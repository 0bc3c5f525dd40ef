/*
 * Keeps the introduction's texts and current page, and opens the tabs when the user leaves.
 */
import { observed } from "@/core/observed";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { loadBaseConfig } from "../baseConfig";
import type { OnboardingConfigVO } from "./onboardingConfig";
import { type PageText, pageTexts } from "./pageTexts";

export class OnboardingPageState {
  readonly texts: PageText[];
  current = 0;
  private isLeaving = false;

  constructor(config: OnboardingConfigVO | undefined) {
    this.texts = pageTexts(config?.titleList);
    observed(this);
  }

  get isOnLastPage(): boolean {
    return this.current === this.texts.length - 1;
  }

  turnTo(page: number): void {
    // Scrolling past an end can give a page outside the range: with four texts, 4 becomes 3.
    this.current = Math.min(Math.max(page, 0), this.texts.length - 1);
  }

  leave(): void {
    // A second tap mustn't load the configuration or replace the page again.
    if (this.isLeaving) return;
    this.isLeaving = true;
    loadBaseConfig();
    pushReplacementPage("HomePage");
  }
}
