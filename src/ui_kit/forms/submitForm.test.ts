import { autorun } from "mobx";
import { expect, test, vi } from "vitest";
import { Captcha } from "@/core/net/captcha";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { pageStack } from "../navigation/PageStack";
import "../../../tests/screen";
import { FormCheck } from "./FormCheck";
import { submitForm } from "./submitForm";

test("a form is sent again even if the captcha was passed before its first request had ended", async () => {
  pageStack.reset("HomePage", undefined);
  const captcha = new Captcha();
  captcha.end(true);
  const captchaNeeded = new ApiError({ code: ReplyCode.captchaNeeded, message: "", captcha });
  const request = vi.fn().mockRejectedValueOnce(captchaNeeded).mockResolvedValue(undefined);
  await submitForm(request);
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(2));
});

test("each attempt to send a form brings the row with the broken rule into view again", () => {
  const check = new FormCheck(() => [[true, "name", "请输入姓名"]]);
  const shown = vi.fn();
  autorun(() => shown(check.toMend?.[1]));
  check.passes();
  check.passes();
  expect(shown.mock.calls).toEqual([[undefined], ["name"], ["name"]]);
});
