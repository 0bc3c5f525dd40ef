import { type ComponentType, useRef, useState } from "react";
import { ScrollView, View } from "react-native";
import { addresses } from "@/core/config/addresses";
import { Lifetime } from "@/core/Lifetime";
import { isoDay, pause } from "@/core/time";
import { nationalityPickerItems } from "@/features/account_opening/forms/nationalities";
import { phoneHistoryItems, showPhoneHistoryPopup } from "@/features/account_opening/login/phoneHistory";
import { showSeniorVipDialog } from "@/features/holdings/first_tab/seniorVip";
import { showRewardMallBackBar } from "@/features/orders/orders/result/rewardMallBackBar";
import { showRemitIntroDialog } from "@/features/trade/purchase/remitIntro";
import { showAgreementListSheet } from "@/features/trade/terms/agreementSheets";
import { showProductSummaryDialog } from "@/features/trade/terms/productSummary";
import { showAlertDialog, showContentDialog, showErrorPrompt } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { downloadPdf } from "@/ui_kit/documents/downloadPdf";
import { AgreementCheckRow } from "@/ui_kit/forms/AgreementCheckRow";
import { AmountInput } from "@/ui_kit/forms/AmountInput";
import { CodeInputCell, CodeInputField } from "@/ui_kit/forms/CodeInputField";
import { DigitsInput } from "@/ui_kit/forms/DigitsInput";
import { FormRow, RightAlignedInput, rowBorder } from "@/ui_kit/forms/FormRow";
import { amountField, codeField, digitsField } from "@/ui_kit/forms/fields";
import { InputField } from "@/ui_kit/forms/InputField";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { SendCodeButton } from "@/ui_kit/forms/SendCodeButton";
import { SmsCodeSender } from "@/ui_kit/forms/SmsCodeSender";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import { Toggle } from "@/ui_kit/forms/Toggle";
import { PlainTextButton, TappableText } from "@/ui_kit/forms/textButtons";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { PermissionHelper } from "@/ui_kit/permissions/PermissionHelper";
import { showActionSheetPicker, showCertificateTypePicker } from "@/ui_kit/pickers/actionSheets";
import { showDayPicker } from "@/ui_kit/pickers/dayPicker";
import { showBoundCardPicker, showIndustryPicker } from "@/ui_kit/pickers/listSheets";
import { bankChannelPickerItems, textPickerItems } from "@/ui_kit/pickers/pickerItems";
import { showWheelPicker } from "@/ui_kit/pickers/wheelPicker";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Samples } from "./Samples";

class ExampleState {
  readonly life = new Lifetime();
  readonly mobile = digitsField({ maxLength: 11 });
  readonly code = digitsField({ maxLength: 6 });
  readonly password = new InputField({ maxLength: 16, isSecret: true });
  readonly sms = new SmsCodeSender({
    life: this.life,
    check: () => InputRules.checkMobile(this.mobile.text),
    request: () => new Promise((resolve) => setTimeout(resolve, 800, "sent")),
    onSent: () => this.code.focus(),
  });
}

function InputPageSection() {
  const state = usePageState(() => new ExampleState());
  return (
    <InputPage heading="注册" explanation="手机号将用于登录和接收交易提醒">
      <TextInputRow
        field={state.mobile}
        hint="请输入手机号"
        inputMode="numeric"
        font="DIN-Regular"
        autoComplete="tel"
        clearable
      />
      <TextInputRow
        field={state.code}
        hint="请输入验证码"
        inputMode="numeric"
        font="DIN-Regular"
        autoComplete="one-time-code"
        trailing={<SendCodeButton sms={state.sms} />}
      />
      <TextInputRow field={state.password} hint="请输入登录密码" clearable revealable />
      <GradientButton text="下一步" radius={22} enabled onPress={() => showToast("下一步")} style={{ marginTop: 40 }} />
    </InputPage>
  );
}

function CodeCellsSection() {
  const [password] = useState(() =>
    codeField({ length: 6, isSecret: true, onCompleted: () => showToast("六位已输入") }),
  );
  const [tail] = useState(() => codeField({ length: 4 }));
  return (
    <InputPage heading="设置交易密码" explanation="请输入六位数字交易密码">
      <CodeInputField field={password} length={6} cellWidth={40} label="交易密码" />
      <View style={{ height: 40 }} />
      <CodeInputField
        field={tail}
        length={4}
        cellWidth={60}
        inputMode="text"
        size={18}
        font={undefined}
        label="证件后四位"
      />
      <View style={{ width: 40, marginTop: 20 }}>
        <CodeInputCell text="" activeColor={AppColors.brandRed} showCursor size={28} />
      </View>
      <GradientButton text="清空" radius={22} enabled onPress={() => password.setText("")} style={{ marginTop: 40 }} />
    </InputPage>
  );
}

function FieldsSection() {
  const [card] = useState(() => digitsField({ maxLength: 23, groupSize: 4, text: "6222 0202 0011" }));
  const [mobile] = useState(() => digitsField({ maxLength: 11 }));
  const [amount] = useState(() => amountField());
  const [shares] = useState(() => amountField());
  const [name] = useState(() => new InputField({ text: "张三", maxLength: 6 }));
  const [gender] = useState(() => new InputField());
  const [isChecked, setIsChecked] = useState(false);
  const [isOn, setIsOn] = useState(true);
  const open = () => showToast("打开协议");
  return (
    <ScrollView contentContainerStyle={{ padding: 20, gap: 16, backgroundColor: AppColors.white }}>
      <View>
        <DigitsInput field={card} label="银行卡号" clearable />
        <DigitsInput field={mobile} label="银行预留手机号" />
      </View>
      <AmountInput
        field={amount}
        placeholder="10元起购"
        placeholderSize={28}
        unit="￥"
        font="DIN-Bold"
        label="买入金额"
      />
      <AmountInput field={shares} placeholder="最多可卖1,234.56份" label="卖出份额" />
      <View>
        <FormRow label="姓名" height={44} style={rowBorder(true)}>
          <RightAlignedInput field={name} hint="请输入姓名" />
        </FormRow>
        <FormRow label="性别" height={44} style={rowBorder(true)}>
          <RightAlignedInput field={gender} hint="请选择性别" onPress={() => gender.setText("女")} />
        </FormRow>
        <FormRow label="接收通知" height={44} style={[rowBorder(true), { justifyContent: "space-between" }]}>
          <Toggle label="接收通知" isOn={isOn} onChange={setIsOn} />
        </FormRow>
      </View>
      <AgreementCheckRow
        isChecked={isChecked}
        onToggle={() => setIsChecked(!isChecked)}
        conjunction="和"
        agreements={[
          { title: "《隐私政策》", onPress: open },
          { title: "《用户协议》", onPress: open },
        ]}
      />
      <PlainTextButton
        text="重新测评"
        color={AppColors.brandRed}
        onPress={open}
        style={{ borderWidth: 0.5, borderColor: AppColors.brandRed, borderRadius: 22 }}
      />
      <View style={{ flexDirection: "row" }}>
        <TappableText text="中国居民税收身份" onPress={open} />
      </View>
    </ScrollView>
  );
}

const choose = (text: string) => showToast(text);
const industries = [
  "金融机构交易人员",
  "社会组织（社会团体、基金会、社会服务机构、外国商会等）负责人及管理人员",
  "学生",
];

const areas: Record<string, Record<string, string[]>> = {
  北京市: { 市辖区: ["东城区", "西城区", "朝阳区", "丰台区", "石景山区", "海淀区"] },
  浙江省: { 杭州市: ["上城区", "拱墅区", "西湖区"], 宁波市: ["海曙区", "江北区"], 温州市: ["鹿城区"] },
  四川省: { 成都市: ["锦江区", "青羊区"], 阿坝藏族羌族自治州: ["马尔康市", "汶川县"] },
  广西壮族自治区: { 南宁市: ["兴宁区"] },
  新疆维吾尔自治区: { 乌鲁木齐市: ["天山区"] },
  上海市: { 市辖区: ["黄浦区", "徐汇区"] },
};

function PickersSection() {
  const samples: [string, () => void][] = [
    ["识别类型", () => showActionSheetPicker("请选择识别类型", textPickerItems(["拍照识别", "相册识别"]), choose)],
    ["头像来源", () => showActionSheetPicker("", textPickerItems(["拍照", "从相册选择"]), choose)],
    [
      "证件类型",
      () =>
        showCertificateTypePicker(
          textPickerItems(["身份证", "护照", "军官证", "港澳通行证", "台胞证", "户口本"]),
          choose,
        ),
    ],
    [
      "国家和地区",
      () => showCertificateTypePicker(nationalityPickerItems(), choose, { title: "请选择税收居民所在国家(地区)" }),
    ],
    ["行业", () => showIndustryPicker(textPickerItems([...industries, ...industries, ...industries]), choose)],
    ["银行卡", () => showBoundCardPicker(bankChannelPickerItems([{ displayName: "招商银行（1234）" }]), choose)],
    [
      "地区",
      () =>
        showWheelPicker({
          title: "选择地区",
          columns: ([province = 0, city = 0]) => [
            Object.keys(areas),
            Object.keys(Object.values(areas)[province] ?? {}),
            Object.values(Object.values(areas)[province] ?? {})[city] ?? [],
          ],
          onConfirm: (rows) => showToast(rows.join("-")),
        }),
    ],
    [
      "日期",
      () =>
        showDayPicker({
          title: "证件有效期",
          initial: new Date("2027-01-31"),
          first: new Date("2026-12-01"),
          last: new Date("2066-01-01"),
          onConfirm: (day) => showToast(isoDay(day)),
        }),
    ],
  ];
  return (
    <ScrollView contentContainerStyle={{ padding: 20, gap: 12 }}>
      <Samples samples={samples} />
    </ScrollView>
  );
}

const documents = ["基金合同", "招募说明书", "产品资料概要", "风险揭示书", "电子交易服务协议", "隐私政策", "费率说明"];

function DialogsSection() {
  const row = useRef<View>(null);
  const [mobile] = useState(() => digitsField({ maxLength: 11 }));
  const samples: [string, () => void][] = [
    [
      "提示",
      () => showAlertDialog("你的登录状态已过期，请您重新登录", { leftText: "暂不登录", rightText: "重新登录" }),
    ],
    [
      "说明",
      () =>
        showAlertDialog("本次操作需要确认以下事项", {
          title: "温馨提示",
          extraLines: ["单笔不超过50,000.00元", "每日不超过100,000.00元，以银行为准"],
          leftText: "我知道了",
        }),
    ],
    ["长文", () => showAlertDialog(documents.join("、").repeat(20), { title: "温馨提示", leftText: "我知道了" })],
    ["请求失败", () => showErrorPrompt("交易密码错误，请重新输入", "A1102")],
    ["加载中", () => withLoading(() => pause(1500))],
    ["内容", () => showContentDialog(<TitledAmount />, { title: "本次扣款", leftText: "取消", rightText: "确认" })],
    [
      "产品资料",
      async () => showProductSummaryDialog(await withLoading(() => downloadPdf(SUMMARY)), () => showToast("已阅读")),
    ],
    ["协议文件", () => showAgreementListSheet(documents.map((textName) => ({ textName, textAddress: SUMMARY })))],
    ["汇款介绍", () => showRemitIntroDialog().show()],
    [
      "权限",
      () =>
        PermissionHelper.requestWithRationale("橙舟申请使用您的消息通知权限用于接收业务消息", ["notifications"], () =>
          showToast("已允许"),
        ),
    ],
    ["返回商城", () => showRewardMallBackBar()],
    ["高端会员", () => showSeniorVipDialog(() => showToast("立即认证"))],
    [
      "用过的手机号",
      () =>
        row.current && showPhoneHistoryPopup(phoneHistoryItems(["13800138000", "13900139000"]), mobile, row.current),
    ],
  ];
  return (
    <ScrollView contentContainerStyle={{ padding: 25, gap: 10, backgroundColor: AppColors.white }}>
      <View ref={row}>
        <TextInputRow field={mobile} hint="请输入手机号" inputMode="numeric" font="DIN-Regular" />
      </View>
      <Samples samples={samples} />
    </ScrollView>
  );
}

const SUMMARY = `${addresses.files}/documents/productSummary.pdf`;

function TitledAmount() {
  return (
    <Label size={28} font="DIN-Bold" align="center">
      10,000.00
    </Label>
  );
}

export const formSections: { title: string; view: ComponentType }[] = [
  { title: "输入页", view: InputPageSection },
  { title: "输入项", view: FieldsSection },
  { title: "密码格", view: CodeCellsSection },
  { title: "选择", view: PickersSection },
  { title: "对话框", view: DialogsSection },
];
