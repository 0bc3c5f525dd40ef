/*
 * Serves two lookup tables for forms: a dictionary with ID types, nationalities and tax types, and
 * a tree of areas. The dictionary is built when the module loads. The tree is read from disk on
 * the first request for it and then kept in `provinces`, so a change to areas.txt shows only after
 * a restart.
 */
import { readFileSync } from "node:fs";
import type { Endpoints } from "../../endpoint";

const regions = "CN HK MO TW US CA GB DE FR IT ES CH SE NO NL AU NZ JP KR SG MY TH VN ID PH IN RU AE BR ZA".split(" ");
const regionNames = new Intl.DisplayNames("zh-CN", { type: "region" });

const dictionary = {
  certificateTypes: [
    { index: "0", label: "身份证" },
    { index: "1", label: "护照" },
    { index: "4", label: "港澳居民来往内地通行证" },
    { index: "8", label: "台湾居民来往大陆通行证" },
    { index: "6", label: "外国人永久居留身份证" },
  ],
  nationalities: regions.map((index) => ({ index, label: regionNames.of(index) })),
  taxesType: [
    { index: "1", label: "中国居民税收身份" },
    { index: "2", label: "非中国居民税收身份" },
    { index: "3", label: "即是中国居民税收身份也是其他身份" },
  ],
  shareMinFundTitle: "长按识别二维码，查看基金详情",
  greyScreenSwitch: false,
};

interface Area {
  areaLevel: string;
  code: string;
  name: string;
  cities?: Area[];
  counties?: Area[];
}

let provinces: Area[] | undefined;

/** Reads provinces, cities and counties from areas.txt. Their codes have 2, 4 and 6 digits. */
function readAreas(): Area[] {
  const areas: Area[] = [];
  // The order of the lines matters: a city goes to the last province read and a county to the last
  // city, so parents must come before their children.
  for (const line of readFileSync(`${__dirname}/areas.txt`, "utf8").trim().split("\n")) {
    const [code = "", name = ""] = line.split(" ");
    // "11" becomes "110000" and "1101" becomes "110100". The level is still judged by the unpadded
    // `code`.
    const area = { code: code.padEnd(6, "0"), name };
    if (code.length === 2) areas.push({ areaLevel: "1", ...area, cities: [] });
    else if (code.length === 4) areas.at(-1)?.cities?.push({ areaLevel: "2", ...area, counties: [] });
    else
      areas
        .at(-1)
        ?.cities?.at(-1)
        ?.counties?.push({ areaLevel: "3", ...area });
  }
  return areas;
}

export function registerDictionary({ get }: Endpoints): void {
  get("/user/dictionary", () => dictionary);
  get("/user/areaInfo", () => {
    provinces ??= readAreas();
    return { provinces };
  });
}
