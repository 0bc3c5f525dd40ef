import { observed } from "@/core/observed";
import { transferData } from "@/core/store/preferences";

/** A setting that is stored on the phone. It is on until the user turns it off. */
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
