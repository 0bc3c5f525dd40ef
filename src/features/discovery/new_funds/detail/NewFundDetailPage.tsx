/*
 * Puts the detail page together from its head, its sections and its footer. The page state loads
 * the fund by the code in the page's arguments. The title and the footer read the loader's value
 * directly, while `LoadedContent` hands the loaded fund to `Sections`. The same state object also
 * goes to the countdown and to the footer, which take the ticking time, the reminders and the
 * watch list from it.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import type { NewFundDetailVO } from "@/api/market/newFunds";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { openOnlineService } from "@/ui_kit/onlineService";
import { Picture } from "@/ui_kit/pictures/Picture";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { PictureHeadPage } from "../PictureHeadPage";
import { ArchiveCard } from "./ArchiveCard";
import { CountdownHead } from "./CountdownHead";
import { NewFundDetailPageState } from "./NewFundDetailPageState";
import { NoticeCard } from "./NoticeCard";
import { ProgressCard } from "./ProgressCard";
import { SubscriptionBar } from "./SubscriptionBar";
import { SubscriptionNotes } from "./SubscriptionNotes";

/** Shows a new fund and its subscription period, with a button to buy it or to set a reminder. */
export const NewFundDetailPage = observer(function NewFundDetailPage({ args, page }: PageProps<"NewFundDetailPage">) {
  const state = usePageState(() => new NewFundDetailPageState(args.code));
  // While there is no value, the title is empty and the footer is left out, so `SubscriptionBar`
  // can count on a fund.
  const { value: fund } = state.fund;
  // The code from the response comes first. The one from the page's arguments stands in if the
  // response has none.
  const title = fund ? TextFormat.fund({ name: fund.name, code: fund.code ?? args.code }) : "";
  // Only the fund's name is measured for the smaller title, without the code: 16 characters keep
  // the normal size, 17 get `longTitle`.
  return (
    <PictureHeadPage
      page={page}
      title={title}
      titleStyle={(fund?.name ?? "").length > 16 ? styles.longTitle : undefined}
      actions={<ServiceButton />}
      color="#F54B4F"
      pictures={pictures}
      footer={fund && <SubscriptionBar fund={fund} state={state} />}
    >
      <LoadedContent loader={state.fund} waiting={<EmptyText text="加载中" color="transparent" />}>
        {(shown) => <Sections fund={shown} state={state} />}
      </LoadedContent>
    </PictureHeadPage>
  );
});

/**
 * Gets the fund as a loaded value, so it needs no check for a missing one. Optional parts are left
 * out as whole cards: no steps means no progress card, and no notice means no notice card.
 */
function Sections({ fund, state }: { fund: NewFundDetailVO; state: NewFundDetailPageState }) {
  // Of the notices, just the first is shown, so the order in the response decides which one.
  const { timeLine, notices = [] } = fund;
  const steps = timeLine?.eventPoints ?? [];
  return (
    <>
      <CountdownHead fund={fund} countdown={state.countdown} />
      {steps.length > 0 && <ProgressCard steps={steps} />}
      <SubscriptionNotes />
      <ArchiveCard fund={fund} />
      {notices[0] && <NoticeCard notice={notices[0]} />}
    </>
  );
}

function ServiceButton() {
  return (
    <Touchable label="在线客服" onPress={openOnlineService} style={styles.service}>
      <Picture name="static/images/ic_custom_service_white.png" size={24} />
    </Touchable>
  );
}

/**
 * `as const` keeps each entry a fixed pair of a picture's name and a number. Without it, the type
 * would be an array that mixes strings and numbers.
 */
const pictures = [
  ["static/images/bg_new_develop_detail.png", 262],
  ["static/images/front_new_develop_detail.png", 272],
] as const;

const styles = StyleSheet.create({
  longTitle: { fontSize: 15 },
  service: { width: 44, height: 44, marginRight: -10, alignItems: "center", justifyContent: "center" },
});
