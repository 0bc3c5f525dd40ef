import { type ComponentType, useRef, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { addresses } from "@/core/config/addresses";
import { Lifetime } from "@/core/Lifetime";
import { pause } from "@/core/time";
import { showToast } from "@/ui_kit/dialog/toast";
import { ChangeLabel } from "@/ui_kit/format/ChangeLabel";
import { amountUnitLabel, formatDecimal, formatTenThousands } from "@/ui_kit/format/numbers";
import { riseFallColor } from "@/ui_kit/format/riseFall";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { DataTable, type TableColumn } from "@/ui_kit/lists/DataTable";
import { PagedList } from "@/ui_kit/lists/PagedList";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import { DragHandle, ReorderableList } from "@/ui_kit/lists/ReorderableList";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import { SortHeader, type SortOrder } from "@/ui_kit/lists/SortHeader";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { Picture } from "@/ui_kit/pictures/Picture";
import { PagedLoader } from "@/ui_kit/state/PagedLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { gradient } from "@/ui_kit/theme/gradient";
import { showAnchoredPopup } from "@/ui_kit/views/AnchoredPopupLayer";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Carousel, PageDots } from "@/ui_kit/views/Carousel";
import { CollapsibleSection } from "@/ui_kit/views/CollapsibleSection";
import { DashedLine } from "@/ui_kit/views/DashedLine";
import { EmptyImageView, EmptyText } from "@/ui_kit/views/EmptyViews";
import { ExpandableText } from "@/ui_kit/views/ExpandableText";
import { FoldingRichText } from "@/ui_kit/views/FoldingRichText";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { HighlightedText } from "@/ui_kit/views/HighlightedText";
import { Label } from "@/ui_kit/views/Label";
import { LabelValueRow } from "@/ui_kit/views/LabelValueRow";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { MenuCard } from "@/ui_kit/views/MenuCard";
import { OpeningStepHeader } from "@/ui_kit/views/OpeningStepHeader";
import { Pager } from "@/ui_kit/views/Pager";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { TabBar } from "@/ui_kit/views/TabBar";
import { Timeline } from "@/ui_kit/views/Timeline";
import { TitledCell } from "@/ui_kit/views/TitledCell";
import { Touchable } from "@/ui_kit/views/Touchable";
import { LoadedSection } from "./LoadedSection";

function ButtonsSection() {
  const press = () => showToast("已点击");
  const anchor = useRef<View>(null);
  const openPopup = () =>
    showAnchoredPopup(anchor, (close) => (
      <Touchable onPress={close} style={styles.popup}>
        <Label color={AppColors.white}>删除　置顶　编辑</Label>
      </Touchable>
    ));
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <AppBar title="交易规则" actions={<Label color={AppColors.brandRed}>分享</Label>} />
      <GradientButton text="下一步" radius={22} enabled onPress={press} style={styles.button} />
      <GradientButton text="下一步" radius={22} onPress={press} style={styles.button} />
      <GradientButton text="保存" radius={8} enabled onPress={press} style={styles.button} />
      <GradientButton text="提交" enabled onPress={press} style={styles.button} />
      <SectionCard title="支付方式" action={<Label color={AppColors.textSecondary}>更换</Label>} style={styles.choices}>
        <TitledCell title="招商银行（尾号1234）" subtitle="单笔限额：5.0万(元)，单日限额：20.0万(元)" />
        <DashedLine />
        <TitledCell title="工商银行（尾号5678）" subtitle="该卡暂不支持本次交易" enabled={false} />
        <DashedLine />
        <TitledCell
          title="到期日赎回到泉钱袋"
          subtitle={
            <>
              <Label size={11} weight="700" color="#D19F68">
                2026-03-18
              </Label>
              <Label size={11} color={AppColors.textTitle}>
                到期后将自动转入下一期
              </Label>
            </>
          }
        />
      </SectionCard>
      <MenuCard
        rows={[
          { title: "账户安全设置", open: press },
          { title: "个人信息", status: "待完善", open: press },
        ]}
      />
      <View ref={anchor} style={styles.anchor}>
        <Touchable onPress={openPopup}>
          <Label color={AppColors.brandRed}>打开小菜单</Label>
        </Touchable>
      </View>
    </ScrollView>
  );
}

const outline =
  "本基金聚焦具有长期竞争优势的优质企业，结合宏观经济、行业景气度与估值水平，在严格控制风险的前提下动态调整仓位，力求为持有人获取稳健的长期回报。基金经理从业15年，历经多轮牛熊考验，擅长均衡配置。";

const progress = [
  { title: "提交申请", content: "03-18 10:30", isReached: true },
  { title: "确认份额", content: "03-19", isReached: false },
  { title: "查看收益", content: "03-20", isReached: false },
];

function TextsSection() {
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <SectionCard title="推荐理由">
        <ExpandableText text={outline} size={12} lineHeight={1.5} color={AppColors.textBody} />
      </SectionCard>
      <SectionCard title="认购须知">
        <FoldingRichText>
          <Label size={12} lineHeight={1.5} color={AppColors.textBody}>
            认购结束日期仅供参考，如果募集超过限额，
            <Label size={12} weight="500" color={AppColors.textTitle}>
              可能会提前结束募集
            </Label>
            ，实际结束日期以公司公告为准。认购期间产生的利息在基金合同生效后折算为基金份额，归持有人所有。
          </Label>
        </FoldingRichText>
      </SectionCard>
      <SectionCard style={styles.flat}>
        <CollapsibleSection
          header={
            <Label size={16} weight="500">
              银行卡
            </Label>
          }
          initiallyExpanded
        >
          <View style={styles.padded}>
            <TitledCell title="招商银行（尾号1234）" subtitle="单笔限额：5.0万(元)" />
            <TitledCell title="工商银行（尾号5678）" subtitle="单笔限额：10.0万(元)" />
          </View>
        </CollapsibleSection>
      </SectionCard>
      <SectionCard title="进度">
        <Timeline steps={progress} />
      </SectionCard>
      <SectionCard title="订单信息">
        <LabelValueRow label="扣款状态" value="扣款失败" />
        <LabelValueRow label="失败原因" value="银行卡余额不足，请更换银行卡后重试，或联系客服了解详情" />
      </SectionCard>
      <SectionCard title="搜索结果">
        <HighlightedText
          text="岚石远航混合型证券投资基金 000123"
          words={[{ word: "远航", style: { color: AppColors.brandRed } }]}
        />
        <HighlightedText
          size={14}
          lineHeight={1.5}
          color={AppColors.textSecondary}
          text="找不到答案？来看看小岚家的基金吧～"
          words={[{ word: "小岚家的基金", style: { color: AppColors.brandRed }, onPress: () => showToast("全部基金") }]}
        />
      </SectionCard>
    </ScrollView>
  );
}

function NumbersSection() {
  const figures: [string, string][] = [
    ["净值", formatDecimal(1.23456, { decimals: 4 })],
    ["没有数据", formatDecimal(undefined)],
    ["限额（万元）", formatTenThousands(50_000)],
    ["金额单位", amountUnitLabel("1000000")],
    ["份额", TextFormat.thousands(1234567.5)],
    ["手机号", TextFormat.maskPhone("13812345678")],
    ["隐藏金额", TextFormat.hideable("12,345.67", false)],
  ];
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <SectionCard title="数字">
        {figures.map(([name, value]) => (
          <LabelValueRow key={name} label={name} value={value} valueFont="DIN-Medium" />
        ))}
      </SectionCard>
      <SectionCard title="涨跌">
        <View style={styles.figure}>
          {[1.234, -0.5, 0, undefined].map((value) => (
            <ChangeLabel key={String(value)} value={value} size={18} />
          ))}
        </View>
        <View style={styles.figure}>
          {["+12.30", "-3.21", "0.00", "--"].map((text) => (
            <Label key={text} font="DIN-Regular" color={riseFallColor(text)}>
              {text}
            </Label>
          ))}
        </View>
      </SectionCard>
    </ScrollView>
  );
}

function PagesSection() {
  const [tab, setTab] = useState(0);
  const [card, setCard] = useState(0);
  const titles = ["业绩走势", "净值估算", "历史净值", "资产配置", "行业分布", "基金公告"];
  const banners = ["#FE7E5A, #EF3C34", "#FFB35C, #FF7A1E", "#5C8DFF, #3A5CE0"];
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Carousel
        count={banners.length}
        interval={4000}
        style={styles.carousel}
        renderPage={(index) => (
          <Touchable
            onPress={() => showToast(`第${index + 1}张`)}
            style={[styles.banner, gradient(`linear-gradient(to right, ${banners[index]})`)]}
          >
            <Label size={22} weight="700" color={AppColors.white}>
              {["新客专享", "定投有礼", "稳健理财"][index]}
            </Label>
          </Touchable>
        )}
      />
      <View style={styles.strip}>
        <FadingImage
          address={`${addresses.files}/user/home/invite-strip.svg`}
          placeholder="static/images/ic_maintab_fade.png"
          style={styles.fading}
        />
      </View>
      <SectionCard style={styles.flat}>
        <TabBar titles={titles} selected={tab} onSelect={setTab} />
        <Pager
          count={titles.length}
          index={tab}
          onIndexChange={setTab}
          renderPage={(index) => <EmptyText text={titles[index]} />}
          style={{ height: 120 }}
        />
      </SectionCard>
      <SectionCard style={styles.flat}>
        <TabBar
          titles={["卖出", "转换"]}
          selected={tab % 2}
          onSelect={setTab}
          spread
          selectedColor={AppColors.brandRed}
        />
      </SectionCard>
      <Pager
        count={4}
        index={card}
        onIndexChange={setCard}
        pageWidth={0.9}
        renderPage={(index) => (
          <View style={styles.wideCard}>
            <Label size={18}>推荐基金 {index + 1}</Label>
          </View>
        )}
        style={{ height: 160 }}
      />
      <PageDots count={4} index={card} color={AppColors.brandRed} otherColor="#D5D5D5" />
    </ScrollView>
  );
}

function EmptySection() {
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <SectionCard style={styles.flat}>
        <EmptyText />
      </SectionCard>
      <SectionCard>
        <LoadFailureView onRetry={() => showToast("重新加载")} />
      </SectionCard>
      <EmptyImageView />
    </ScrollView>
  );
}

function OpeningSection() {
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {([1, 2, 3] as const).map((step) => (
        <OpeningStepHeader key={step} step={step} />
      ))}
      <SectionCard title="银行">
        <BankLogo address="/files/user/banks/JH01.svg" />
        <BankLogo address="/files/user/banks/none.svg" />
        <BankLogo address={undefined} />
      </SectionCard>
    </ScrollView>
  );
}

function RefreshSection() {
  const [count, setCount] = useState(0);
  const refresh = async () => {
    await pause(1000);
    setCount((before) => before + 1);
  };
  return (
    <RefreshableScrollView onRefresh={refresh} contentContainerStyle={styles.content}>
      <SectionCard title="下拉刷新">
        <Label color={AppColors.textBody}>已刷新{count}次</Label>
      </SectionCard>
    </RefreshableScrollView>
  );
}

function EdgeSection() {
  return (
    <EdgedScrollView style={styles.white} contentContainerStyle={styles.content}>
      {Array.from({ length: 30 }, (_, index) => `滚动后，上方出现一条线 ${index + 1}`).map((text) => (
        <Label key={text} align="center">
          {text}
        </Label>
      ))}
    </EdgedScrollView>
  );
}

class MessagesState {
  readonly life = new Lifetime();
  private failsNext = true;
  readonly messages = new PagedLoader<string>({
    life: this.life,
    load: async (page) => {
      await pause(600);
      if (page === 2 && this.failsNext) {
        this.failsNext = false;
        throw new Error("Only the second try succeeds");
      }
      const items = Array.from({ length: 20 }, (_, index) => `第${(page - 1) * 20 + index + 1}条消息`);
      return { items, isLast: page === 4 };
    },
  });

  start(): void {
    this.messages.refresh();
  }
}

function PagedListSection() {
  const { messages } = usePageState(() => new MessagesState());
  return (
    <PagedList
      loader={messages}
      rowHeight={60}
      renderRow={(message) => (
        <View style={styles.message}>
          <Label>{message}</Label>
        </View>
      )}
    />
  );
}

interface ExampleFund {
  code: string;
  name: string;
  value: number;
  changes: number[];
}

const funds: ExampleFund[] = Array.from({ length: 5000 }, (_, index) => ({
  code: String(index + 1).padStart(6, "0"),
  name: `岚石${["远航混合", "稳盈债券", "成长股票", "沪深300指数增强"][index % 4]}${["A", "C"][index % 2]}`,
  value: 1 + (index % 977) / 500,
  changes: Array.from({ length: 10 }, (_, column) => ((index * 31 + column * 17) % 400) / 10 - 20),
}));

const periods = ["近一周", "近一月", "近三月", "近半年", "近一年", "近三年", "近五年", "今年来", "成立以来"];

function TableSection() {
  const [order, setOrder] = useState<SortOrder>("none");
  const dayChange = (fund: ExampleFund) => fund.changes[0] ?? 0;
  const direction = { up: -1, down: 1, none: 0 }[order];
  const rows = order === "none" ? funds : [...funds].sort((one, two) => direction * (dayChange(one) - dayChange(two)));
  const next = { none: "up", up: "down", down: "none" } as const;
  const columns: TableColumn<ExampleFund>[] = [
    {
      key: "fund",
      width: 188,
      header: (
        <Label size={12} color={AppColors.textBody} style={styles.fundCell}>
          基金名称
        </Label>
      ),
      cell: ({ name, code }) => (
        <View style={styles.fundCell}>
          <Label size={15} numberOfLines={1}>
            {name}
          </Label>
          <Label size={12} font="DIN-Regular" color={AppColors.textSecondary}>
            {code}
          </Label>
        </View>
      ),
      spoken: ({ name, code }) => `${name} ${code}`,
    },
    {
      key: "value",
      width: 80,
      header: <SortHeader title="净值" note="12-30" order={order} onPress={() => setOrder(next[order])} />,
      cell: (fund) => (
        <>
          <Label size={15} font="DIN-Medium">
            {formatDecimal(fund.value, { decimals: 4 })}
          </Label>
          <ChangeLabel size={12} value={dayChange(fund)} />
        </>
      ),
      spoken: ({ value }) => `净值 ${value}`,
    },
    ...periods.map((title, index) => ({
      key: title,
      width: 80,
      header: <SortHeader title={title} />,
      cell: (fund: ExampleFund) => <ChangeLabel size={15} value={fund.changes[index + 1]} />,
      spoken: (fund: ExampleFund) => `${title} ${fund.changes[index + 1]}%`,
    })),
  ];
  return (
    <View style={styles.table}>
      <DataTable
        rows={rows}
        columns={columns}
        rowHeight={66}
        headerHeight={41}
        order={order}
        onPressRow={(fund) => showToast(fund.name)}
        onRefresh={() => pause(1000)}
      />
    </View>
  );
}

function ReorderingSection() {
  const [rows, setRows] = useState(funds);
  const move = (from: number, to: number) => {
    const moved = [...rows];
    moved.splice(to, 0, ...moved.splice(from, 1));
    setRows(moved);
  };
  return (
    <ReorderableList
      rows={rows}
      keyOf={({ code }) => code}
      rowHeight={60}
      onMove={move}
      renderRow={({ name, code }) => (
        <View style={styles.draggedRow}>
          <Label>{`${name} ${code}`}</Label>
          <DragHandle style={styles.dragHandle}>
            <Picture name="static/images/ic_watch_edit_drag.png" />
          </DragHandle>
        </View>
      )}
    />
  );
}

function DocumentsSection() {
  const files = ["privacyPolicyAgreement", "productSummary", "prospectus", "missing"];
  return (
    <ScrollView contentContainerStyle={[styles.content, styles.padded]}>
      {files.map((file) => (
        <GradientButton
          key={file}
          text={file}
          enabled
          onPress={() =>
            pushPage("PdfViewerPage", { title: file, url: `/files/documents/${file}.pdf`, shareable: true })
          }
        />
      ))}
      <GradientButton text="空" enabled onPress={() => pushPage("PdfViewerPage", { title: "空" })} />
    </ScrollView>
  );
}

export const viewSections: { title: string; view: ComponentType }[] = [
  { title: "按钮", view: ButtonsSection },
  { title: "文字", view: TextsSection },
  { title: "数字", view: NumbersSection },
  { title: "轮播与标签", view: PagesSection },
  { title: "空与失败", view: EmptySection },
  { title: "加载", view: LoadedSection },
  { title: "开户", view: OpeningSection },
  { title: "下拉刷新", view: RefreshSection },
  { title: "滚动边线", view: EdgeSection },
  { title: "分页列表", view: PagedListSection },
  { title: "表格", view: TableSection },
  { title: "拖动排序", view: ReorderingSection },
  { title: "文档", view: DocumentsSection },
];

const styles = StyleSheet.create({
  draggedRow: { flex: 1, flexDirection: "row", alignItems: "center", justifyContent: "space-between", paddingLeft: 16 },
  dragHandle: { width: 60, height: 60, alignItems: "center", justifyContent: "center" },
  content: { gap: 12, paddingVertical: 12 },
  white: { backgroundColor: AppColors.white },
  padded: { padding: 15 },
  flat: { padding: 0, overflow: "hidden" },
  button: { marginHorizontal: 25 },
  choices: { gap: 8 },
  anchor: { alignSelf: "center", padding: 10 },
  popup: { padding: 16, borderRadius: 8, backgroundColor: AppColors.textPrimary },
  figure: { flexDirection: "row", justifyContent: "space-between", paddingVertical: 6 },
  strip: { paddingHorizontal: 16 },
  fading: { aspectRatio: 4.5, borderRadius: 8 },
  carousel: { height: 180 },
  banner: { flex: 1, alignItems: "center", justifyContent: "center" },
  wideCard: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 8,
    backgroundColor: AppColors.white,
  },
  message: { height: 60, justifyContent: "center", paddingHorizontal: 20, backgroundColor: AppColors.white },
  table: { flex: 1, marginHorizontal: 16, borderTopLeftRadius: 16, borderTopRightRadius: 16, overflow: "hidden" },
  fundCell: { paddingLeft: 12, gap: 4 },
});
