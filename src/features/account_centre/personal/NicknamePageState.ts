import { UserCenterApi } from "@/api/user/UserCenterApi";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { InputField } from "@/ui_kit/forms/InputField";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { changeOwnRecord } from "./changeOwnRecord";

/** In UTF-8 bytes. The button is disabled for shorter names. `problemOf` checks the exact length. */
const FEWEST_BYTES = 4;

export class NicknamePageState {
  readonly nickname = new InputField({ maxLength: 14 });

  constructor(private readonly page: PageHandle) {}

  get canSave(): boolean {
    return new TextEncoder().encode(this.nickname.text).length >= FEWEST_BYTES;
  }

  async save(): Promise<void> {
    if (!this.canSave) return;
    const nickName = this.nickname.text;
    const problem = problemOf(nickName);
    if (problem) return showToast(problem);
    await submitForm(async () => {
      await UserCenterApi.checkNickname(nickName);
      await changeOwnRecord(async () => {
        await UserCenterApi.updateNickname(nickName);
        return { nickName, userName: nickName };
      });
      showToast("昵称修改成功");
      this.page.close();
    }, toastRequestFailure);
  }
}

function problemOf(nickname: string): string | undefined {
  const weight = weightOf(nickname);
  if (weight < 4) return "输入的昵称长度过短";
  if (weight > 14) return "昵称过长,请输入2-7个汉字或4-14个字母,数字";
}

/** Returns the length in letters. Chinese characters, and all others after "z" in Unicode, count as two. */
function weightOf(nickname: string): number {
  return [...nickname].reduce((weight, character) => weight + (character > "z" ? 2 : 1), 0);
}
