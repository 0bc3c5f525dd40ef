/*
 * Builds company records from the table of names when the module loads, and hands them out in two
 * complementary selections. `companiesOf` gives a sector's own list or, as a substitute, the first
 * four of each Chinese sector. `otherCompanies` starts at the fifth company of the remaining
 * Chinese sectors. For the same sector, the two results therefore never share a company.
 */
import type { Sector } from "../world/Fund";

/** Invented companies whose stocks the funds hold, by sector. Each list begins with the companies' industry. */
const names: Partial<Record<Sector, [industry: string, ...names: string[]]>> = {
  technology: [
    "信息技术",
    "岑光科技",
    "墨川软件",
    "远舟通信",
    "芯屿微电",
    "数枢智能",
    "听澜半导",
    "青鸾光电",
    "凌霄算力",
  ],
  consumer: [
    "食品饮料",
    "南浦酒业",
    "鹿鸣乳业",
    "半夏食品",
    "橘洲饮料",
    "晴耕农牧",
    "归雁家电",
    "朴素家居",
    "松间旅游",
  ],
  health: [
    "医药生物",
    "安禾生物",
    "仁溪医疗",
    "景星创新药",
    "柏舟器械",
    "知衡诊断",
    "云杉疫苗",
    "瑞草制药",
    "慈航医院",
  ],
  industry: ["制造业", "北辰动力", "长缨装备", "赤霄机械", "昭晖光伏", "风驰汽车", "沧海船舶", "千钧锂业", "铸远机床"],
  finance: ["金融业", "江汉银行", "临溪银行", "安澜保险", "恒渡证券", "云泽银行", "南屿保险", "九曲证券", "广陵银行"],
  value: ["公用事业", "长河水电", "华岭高速", "北原煤业", "清源水务", "塞上能源", "明港码头", "东篱燃气", "云顶机场"],
  energy: ["采矿业", "沧溟油气", "金岭铜业", "玄岩矿业", "大泽化工", "赤峡铝业", "瀚海油服", "雪岭稀土", "青冈钢铁"],
  hongKong: [
    "互联网服务",
    "海角互联",
    "紫荆通信",
    "港湾地产",
    "星桥娱乐",
    "维澜电商",
    "半岛金融",
    "山顶医药",
    "蓝湾汽车",
  ],
  america: [
    "信息技术",
    "Northlake",
    "Brightwell",
    "Cedar Systems",
    "Orbitra",
    "Halden Chips",
    "Pinecrest",
    "Quillon",
    "Verdano",
  ],
};

interface Company {
  code: string;
  name: string;
  industry: string;
}

const bySector = new Map<Sector, Company[]>();
let count = 0;
for (const [sector, [industry, ...companies]] of Object.entries(names)) {
  // The counter runs on across sectors, so codes are unique: the first sector starts at 609001 and
  // 609008, the second at 609001 + 8 * 7 = 609057. Inserting or moving a name changes the codes of
  // all that follow.
  const listed = companies.map((name) => ({ code: String(609_001 + count++ * 7), name, industry }));
  bySector.set(sector as Sector, listed);
}

const chineseSectors: Sector[] = ["technology", "consumer", "health", "industry", "finance", "value", "energy"];

/** Returns a sector's companies. For a sector that has none, such as "broad", returns some of each Chinese sector. */
export function companiesOf(sector: Sector): Company[] {
  return bySector.get(sector) ?? chineseSectors.flatMap((part) => (bySector.get(part) ?? []).slice(0, 4));
}

export function otherCompanies(sector: Sector): Company[] {
  // Gives 6 * 4 = 24 companies for "technology", but 28 for "america", which isn't among the
  // Chinese sectors.
  return chineseSectors.filter((part) => part !== sector).flatMap((part) => (bySector.get(part) ?? []).slice(4));
}
