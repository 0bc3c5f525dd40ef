import { autorun } from "mobx";
import { expect, test, vi } from "vitest";
import { FormCheck } from "./FormCheck";

test("each attempt to send a form brings the row with the broken rule into view again", () => {
  const check = new FormCheck(() => [[true, "name", "请输入姓名"]]);
  const shown = vi.fn();
  autorun(() => shown(check.toMend?.[1]));
  check.passes();
  check.passes();
  expect(shown.mock.calls).toEqual([[undefined], ["name"], ["name"]]);
});
