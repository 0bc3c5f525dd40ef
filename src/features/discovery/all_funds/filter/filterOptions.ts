/** The groups of options by which the list can be filtered. Each option has its code for the back-end. */
const filterOptions = {
  交易状态: { 开放申购: "0", 募集中: "1", 暂停交易: "9", 暂停申购: "5", 暂停赎回: "6" },
  风险等级: { "低风险(R1)": "0", "中低风险(R2)": "1", "中风险(R3)": "2", "中高风险(R4)": "3", "高风险(R5)": "4" },
  成立时长: { "1年以内": "0", "1-3年": "1", "3年以上": "2" },
} as const satisfies Record<string, Record<string, string>>;

export type FilterGroup = keyof typeof filterOptions;

/** The chosen options of each group, in the order in which they were chosen. */
export type FilterSelection = Record<FilterGroup, string[]>;

/** The groups with their options, in the order in which they are shown. */
export const filterOptionGroups = Object.entries(filterOptions).map(
  ([title, options]) => [title as FilterGroup, Object.keys(options)] as const,
);

export const noFilter: FilterSelection = { 交易状态: [], 风险等级: [], 成立时长: [] };

export function isFilterActive(selection: FilterSelection): boolean {
  return Object.values(selection).some((chosen) => chosen.length > 0);
}

export function codesOf(selection: FilterSelection, group: FilterGroup): string[] {
  const codes: Record<string, string> = filterOptions[group];
  return selection[group].flatMap((option) => codes[option] ?? []);
}

/** Adds an option to the end of the chosen ones, or removes it if it was already chosen. */
export function toggleOption(selection: FilterSelection, group: FilterGroup, option: string): FilterSelection {
  const others = selection[group].filter((chosen) => chosen !== option);
  const isChosen = others.length < selection[group].length;
  return { ...selection, [group]: isChosen ? others : [...others, option] };
}
