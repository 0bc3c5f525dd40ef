import { expect, test } from "vitest";
import { hashPassword } from "./hashPassword";

/** The hashes were made by another implementation of PBKDF2. */
test.each([
  [
    "",
    "",
    "6e40910ac02ec89cebb9d898b13a09d1cd7adf6f8cc08cc473302c8973aa2e19a383cadd85471d4ebd5efcf34307f89b006ed5293174b4c612fa9ffe2a1b455a",
  ],
  [
    "abc12345",
    "10086",
    "089827db48204dd644a8e83cb3492dcbcae7f9f4a501ae30439f92d1d4384e01b0735433148ec7943dcf8d3a4c5247ac15e7617e1fa3d5f76fd05fe815fd3ba5",
  ],
  [
    "密码a1234",
    "7",
    "ed8052d0118f3a0cbf78401354721c8209caf6d0e5e09af258935ad8cb2c8b30c19e49b629528bda01bc61455f8ba84665557630ec201fd2427a33d9b845d9c9",
  ],
])("hashes %j with the salt %j", async (password, salt, hash) => {
  expect(await hashPassword(password, salt)).toBe(hash);
});
