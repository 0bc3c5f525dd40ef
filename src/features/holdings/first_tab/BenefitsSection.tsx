/*
 * Draws a fixed table of offers as cards that scroll sideways. Each entry carries its texts, its
 * colour, its analytics event and the function that opens it, so an offer is added by extending
 * the table. A tap goes through `openBenefit`, which checks the login before it runs the entry's
 * function.
 */
import { StyleSheet, View } from "react-native";
import { Analytics } from "@/core/Analytics";
import { sessionStore } from "@/core/store/SessionStore";
import { SideScrollView } from "@/ui_kit/lists/SideScrollView";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openRewardMall } from "@/web/webPages";
import { openVipHome } from "../common/openVipHome";
import { TabCard } from "./TabCard";

interface Benefit {
  /**
   * Also serves as the React key of the card, so it must be unique in the table.
   */
  title: string;
  subtitle: string;
  /**
   * Must be a hex colour with six digits, because `BenefitCard` appends two digits for the opacity
   * of the subtitle: `#A1020A` becomes `#A1020A73`, and 0x73 / 0xFF is about 45%. The title and
   * the pill use the colour as it is.
   */
  color: string;
  picture: PictureName;
  event: string;
  /** Whether the benefit needs a login. */
  forUser?: boolean;
  open: () => void;
}

const benefits: Benefit[] = [
  {
    title: "福利派送",
    subtitle: "福利卡、影音会员 \n兑换好礼",
    color: "#A1020A",
    picture: "static/images/ic_trends_hl_1.png",
    event: "TrendsTabClick_FLPS",
    forUser: true,
    open: openRewardMall,
  },
  {
    title: "会员专属",
    subtitle: "社群服务、线下沙龙 \n专业陪伴",
    color: "#408BF7",
    picture: "static/images/ic_trends_hl_2.png",
    event: "TrendsTabClick_HYZS",
    forUser: true,
    open: openVipHome,
  },
  {
    title: "新手指引",
    subtitle: "视频讲解 \n玩转橙舟",
    color: "#F0954D",
    picture: "static/images/ic_trends_hl_3.png",
    event: "TrendsTabClick_XSZY",
    // This entry leaves out `forUser`, so it opens without a login.
    open: () => pushPage("HelpVideoListPage"),
  },
];

/** Cards for other offers of the fund house, such as the membership. */
export function BenefitsSection() {
  return (
    <TabCard title="平台福利">
      <SideScrollView contentContainerStyle={styles.cards}>
        {benefits.map((benefit) => (
          <BenefitCard key={benefit.title} benefit={benefit} />
        ))}
      </SideScrollView>
    </TabCard>
  );
}

function BenefitCard({ benefit }: { benefit: Benefit }) {
  const { title, subtitle, color, picture } = benefit;
  return (
    <Touchable onPress={() => openBenefit(benefit)} style={styles.card}>
      <Picture name={picture} behind="cover" />
      <Label size={15} weight="600" color={color}>
        {title}
      </Label>
      <Label size={11} lineHeight={1.45} color={`${color}73`}>
        {subtitle}
      </Label>
      <View style={[styles.pill, { backgroundColor: color }]}>
        <Label size={11} color={AppColors.white}>
          去了解
        </Label>
      </View>
    </Touchable>
  );
}

/**
 * The login is checked at the moment of the tap, not when the card is drawn, so the section
 * needn't observe the session. A user who isn't logged in gets the login page instead. The event
 * isn't logged then, and the benefit isn't remembered for after the login.
 */
function openBenefit({ forUser, open, event }: Benefit): void {
  if (forUser && !sessionStore.isLoggedIn) {
    pushPage("UserPasswordLogonPage");
    return;
  }
  open();
  Analytics.onEvent(event);
}

const styles = StyleSheet.create({
  cards: { gap: 10, paddingHorizontal: 16, paddingBottom: 16 },
  card: { width: 130, height: 140, padding: 12, gap: 4, overflow: "hidden", borderRadius: 8 },
  pill: {
    position: "absolute",
    left: 12,
    bottom: 12,
    paddingHorizontal: 8,
    height: 20,
    justifyContent: "center",
    borderRadius: 10,
  },
});
