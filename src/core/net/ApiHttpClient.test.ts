/*
 * Uploads with a limit of 100 ms instead of the default 15 seconds to a path whose reply is held
 * back, so the stall timeout ends it.
 */
import { expect, test } from "vitest";
import { worldAt } from "../../../tests/world";
import { ApiHttpClient } from "./ApiHttpClient";

test("an upload that makes no progress is aborted, and fails with a message for the user", async () => {
  await worldAt(location.origin).reply({ path: "/user/avatar/upload", held: true });
  const client = new ApiHttpClient(`${location.origin}/api/`, 100);
  const upload = client.upload("/user/avatar/upload", new FormData(), {});
  await expect(upload).rejects.toMatchObject({ code: "N0000", message: "响应超时，请稍后重试" });
});
