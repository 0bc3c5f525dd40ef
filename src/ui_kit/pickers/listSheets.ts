import { ListDialogBuilder, type ListDialogItem, ROW_HEIGHT } from "../dialog/ListDialogBuilder";

const HIGHEST = 500;
/** The height of the title and of the space below the last row. */
const AROUND = 90;

/** Called with the text and the index of a row, because several rows may have the same text. */
type OnSelect = (text: string, index: number) => void;

export function showIndustryPicker(items: ListDialogItem[], onSelect: OnSelect): ListDialogBuilder {
  return showListSheet("选择所在行业", items, onSelect);
}

export function showBoundCardPicker(items: ListDialogItem[], onSelect: OnSelect): ListDialogBuilder {
  return showListSheet("已绑定银行卡列表", items, onSelect);
}

function showListSheet(title: string, items: ListDialogItem[], onSelect: OnSelect): ListDialogBuilder {
  const dialog = new ListDialogBuilder();
  dialog.width = "fill";
  dialog.height = Math.min(HIGHEST, items.length * ROW_HEIGHT + AROUND);
  dialog.radius = 4;
  dialog.gravity = "bottom";
  dialog.margin = { left: 5, right: 5 };
  dialog.barrierColor = "rgba(0, 0, 0, 0.6)";
  dialog.addTitle(title, {
    color: "#000000",
    size: 18,
    weight: "500",
    padding: { left: 18, top: 18, right: 18, bottom: 12 },
  });
  dialog.addItems(items, (index) => onSelect(items[index]?.text ?? "", index));
  return dialog.show();
}
