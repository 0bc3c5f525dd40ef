import { setStringAsync } from "expo-clipboard";
import type { BasicInfoVO } from "@/api/user/basicInfo";
import { findUserInfo } from "@/api/user/refreshUserInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { isRefusal } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { BusySign } from "@/ui_kit/state/BusySign";
import { Loader } from "@/ui_kit/state/Loader";
import { copyOf, type InfoGroup, type InfoRow, informationGroups } from "./informationRows";

/** In milliseconds. A second press of the copy button within this time is ignored. */
const COPY_PAUSE = 1_000;

export class PersonalUserInformationPageState implements PageState {
  readonly life = new Lifetime();
  readonly info = new Loader<BasicInfoVO>({ life: this.life, load: loadInfo });
  private readonly saving = new BusySign();
  /** The typed values that aren't saved yet, by the label of their row. */
  private readonly unsaved = new Map<string, BasicInfoVO | undefined>();
  private copiedAt = 0;

  constructor() {
    observed(this);
  }

  start(): void {
    this.info.load();
  }

  /** The loaded data. `undefined` until they have loaded, and while nobody is logged in. */
  private get known(): BasicInfoVO | undefined {
    return sessionStore.isLoggedIn ? this.info.value : undefined;
  }

  /** Whether the values are still unknown, so that the rows show only their labels. */
  get isWaiting(): boolean {
    return !this.known;
  }

  get groups(): InfoGroup[] {
    return informationGroups(this.known ?? {}, sessionStore.user?.mobile);
  }

  isSaving({ label }: InfoRow): boolean {
    return this.saving.isShown(label);
  }

  edit(row: InfoRow): void {
    if (!sessionStore.isLoggedIn) return void pushPage("UserPasswordLogonPage");
    const info = this.known;
    if (!info || this.isSaving(row)) return;
    const unsaved = this.unsaved.get(row.label);
    const save = (request: () => Promise<unknown>, typed?: BasicInfoVO) =>
      this.saving.during(() => this.save(row, request, typed), row.label);
    if (info.certificateNo) row.edit?.({ ...info, ...unsaved }, save, unsaved !== undefined);
    else showToast("系统异常请稍后重试");
  }

  async copy(): Promise<void> {
    if (!sessionStore.isLoggedIn) return void pushPage("UserPasswordLogonPage");
    if (!this.known || Date.now() - this.copiedAt < COPY_PAUSE) return;
    this.copiedAt = Date.now();
    await setStringAsync(copyOf(this.groups));
    showToast("已复制");
  }

  private async save({ label }: InfoRow, request: () => Promise<unknown>, typed?: BasicInfoVO): Promise<void> {
    this.unsaved.set(label, typed);
    try {
      await request();
      this.unsaved.delete(label);
      if (!this.life.isOver) showToast("信息更新成功");
      await this.info.renew({ isChanged: true });
    } catch (error) {
      showFailure(error);
      // The change may have been saved although its reply was lost.
      if (!isRefusal(error)) await this.info.renew({ isChanged: true });
    }
  }
}

/** Loads the page's data, and the user's record, which contains the registered mobile number. */
async function loadInfo(): Promise<BasicInfoVO> {
  const [info] = await Promise.all([UserCenterApi.getBasicInfo(), findUserInfo()]);
  return info;
}
