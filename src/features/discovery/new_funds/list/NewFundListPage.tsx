/*
 * Shows the list page, whose look and main part depend on whether there are new funds. With some,
 * a carousel appears, otherwise a ranking from the same response. The two sections below get the
 * funds on sale and the upcoming ones, and they share the page's reminders with the carousel.
 */
import { observer } from "mobx-react-lite";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { PictureHeadPage } from "../PictureHeadPage";
import { FundCarousel } from "./FundCarousel";
import { FundRanking } from "./FundRanking";
import { NewFundListPageState } from "./NewFundListPageState";
import { SubscriptionSection } from "./SubscriptionSection";

/** Shows the new funds, or a ranking of other funds while there are none. */
export const NewFundListPage = observer(function NewFundListPage({ page }: PageProps<"NewFundListPage">) {
  const state = usePageState(() => new NewFundListPageState());
  const { issued, funds, fundsOnSale, upcomingFunds, reminders } = state;
  // Before the first response `funds` is empty, so the page starts with the head for no new funds.
  return (
    <PictureHeadPage page={page} title="" {...(funds.length > 0 ? withNewFunds : withoutNewFunds)}>
      <LoadedContent loader={issued}>
        {({ recommendFunds = [] }) =>
          funds.length > 0 ? (
            <FundCarousel funds={funds} reminders={reminders} />
          ) : (
            <FundRanking groups={recommendFunds} />
          )
        }
      </LoadedContent>
      <SubscriptionSection kind="onSale" funds={fundsOnSale} reminders={reminders} />
      <SubscriptionSection kind="upcoming" funds={upcomingFunds} reminders={reminders} />
    </PictureHeadPage>
  );
});

/**
 * Colour and picture are kept together, so that one condition changes both.
 */
const withNewFunds = { color: "#E8453C", pictures: [["static/images/bg_new_develop.png", 222]] } as const;
const withoutNewFunds = { color: "#FB771E", pictures: [["static/images/bg_no_new_develop.png", 235]] } as const;
