import { observer } from "mobx-react-lite";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { PictureHeadPage } from "../PictureHeadPage";
import { FundCarousel } from "./FundCarousel";
import { FundRanking } from "./FundRanking";
import { NewFundListPageState } from "./NewFundListPageState";
import { SubscriptionSection } from "./SubscriptionSection";

/** The funds that are being issued, or others to look at meanwhile. */
export const NewFundListPage = observer(function NewFundListPage({ page }: PageProps<"NewFundListPage">) {
  const state = usePageState(() => new NewFundListPageState());
  const { issued, funds, fundsOnSale, upcomingFunds, reminders } = state;
  return (
    <PictureHeadPage page={page} title="" {...(funds.length > 0 ? withNewFunds : withoutNewFunds)}>
      {issued.status === "failed" && (
        <LoadFailureView message="数据加载失败，请稍后重试" onRetry={() => issued.load()} />
      )}
      {issued.value && funds.length === 0 && <FundRanking groups={issued.value.recommendFunds ?? []} />}
      {funds.length > 0 && <FundCarousel funds={funds} reminders={reminders} />}
      <SubscriptionSection kind="onSale" funds={fundsOnSale} reminders={reminders} />
      <SubscriptionSection kind="upcoming" funds={upcomingFunds} reminders={reminders} />
    </PictureHeadPage>
  );
});

const withNewFunds = { color: "#E8453C", pictures: [["static/images/bg_new_develop.png", 222]] } as const;
const withoutNewFunds = { color: "#FB771E", pictures: [["static/images/bg_no_new_develop.png", 235]] } as const;
