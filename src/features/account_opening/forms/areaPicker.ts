import type { CityVO, CountyVO, ProvinceVO } from "@/api/user/dictionary";
import { showWheelPicker } from "@/ui_kit/pickers/wheelPicker";

/** The indexes of a province, of one of its cities and of one of that city's counties. */
export type AreaRows = number[];

interface Places {
  province?: ProvinceVO;
  city?: CityVO;
  county?: CountyVO;
}

export function placesAt(provinces: ProvinceVO[], [province = 0, city = 0, county = 0]: AreaRows): Places {
  const chosenProvince = provinces[province];
  const chosenCity = chosenProvince?.cities?.[city];
  return { province: chosenProvince, city: chosenCity, county: chosenCity?.counties?.[county] };
}

/** Finds an area by the codes of its province, city and county. `undefined` if one of them is unknown. */
export function findAreaRows(provinces: ProvinceVO[], codes: (string | undefined)[]): AreaRows | undefined {
  const [province, city, county] = codes;
  for (const [row, { code, cities = [] }] of provinces.entries()) {
    if (code !== province) continue;
    const cityRow = cities.findIndex((each) => each.code === city);
    const countyRow = cities[cityRow]?.counties?.findIndex((each) => each.code === county) ?? -1;
    if (countyRow >= 0) return [row, cityRow, countyRow];
  }
  return undefined;
}

const namesOf = (places: { name?: string }[] = []) => places.map(({ name = "" }) => name);

export function showAreaPicker(
  provinces: ProvinceVO[],
  initial: AreaRows | undefined,
  onChoose: (rows: AreaRows) => void,
): void {
  showWheelPicker({
    title: "选择地区",
    initial,
    columns: (rows) => {
      const { province, city } = placesAt(provinces, rows);
      return [namesOf(provinces), namesOf(province?.cities), namesOf(city?.counties)];
    },
    onConfirm: onChoose,
  });
}
