import { expect, test, vi } from "vitest";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { pageStack } from "../navigation/PageStack";
import "../../../tests/screen";
import { submitForm } from "./submitForm";

test("a form goes out again where the captcha was passed before the form was free", async () => {
  pageStack.reset("HomePage", undefined);
  const captchaNeeded = new ApiError({ code: ReplyCode.captchaNeeded, message: "", captcha: Promise.resolve(true) });
  const request = vi.fn().mockRejectedValueOnce(captchaNeeded).mockResolvedValue(undefined);
  await submitForm(request);
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(2));
});
