import { observed } from "@/core/observed";
import { transferData } from "@/core/store/preferences";

/** A choice that stays on the phone; on until the user decides otherwise. */
export class StoredSwitch {
  isOn: boolean;

  constructor(private readonly key: string) {
    this.isOn = transferData.read(key, true as boolean);
    observed(this);
  }

  toggle(): void {
    this.isOn = !this.isOn;
    transferData.write(this.key, this.isOn);
  }
}
