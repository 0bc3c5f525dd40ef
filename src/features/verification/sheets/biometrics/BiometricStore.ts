import { debugPrint } from "@/core/log";
import { readFaceIdState, readTouchIdState, transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";

/** Whether the user can confirm by fingerprint or face in place of the trade password. */
export const BiometricsState = {
  unset: -1,
  off: 0,
  on: 1,
  /** Was on, but the password that the phone has stored isn't valid any more. */
  invalid: 2,
} as const;
export type BiometricsState = (typeof BiometricsState)[keyof typeof BiometricsState];

export const BiometricKind = { none: -1, finger: 0, face: 1, both: 2 } as const;
type BiometricKind = (typeof BiometricKind)[keyof typeof BiometricKind];

/** The user's settings for fingerprint and face, which the phone keeps for each user separately. */
export const BiometricStore = {
  getBiometricsState(): BiometricsState {
    const key = ownKey("biometrics_state_key_");
    return key ? (transferData.read(key, BiometricsState.unset as number) as BiometricsState) : BiometricsState.unset;
  },

  clearBiometricsState: () => setState(BiometricsState.off),
  markBiometricsEnabled: () => setState(BiometricsState.on),

  /** Sets the state `invalid`, and makes the app offer fingerprint or face again after the next confirmed action. */
  markBiometricsInvalid(): void {
    setState(BiometricsState.invalid);
    BiometricStore.setPromoted(false);
  },

  /** Whether the app should offer fingerprint or face after the next confirmed action. */
  shouldPromote(): boolean {
    const key = ownKey("biometrics_promote_key_");
    return key !== undefined && !transferData.read(key, false);
  },

  setPromoted(isPromoted: boolean): void {
    const key = ownKey("biometrics_promote_key_");
    if (key) transferData.write(key, isPromoted);
  },

  /** Whether the phone can recognise fingerprints, faces, both or neither. */
  biometricKind(): BiometricKind {
    const [finger, face] = [readTouchIdState(), readFaceIdState()];
    debugPrint(`是否支持指纹${finger}//是否支持面容${face}`);
    if (face === "1") return finger === "1" ? BiometricKind.both : BiometricKind.face;
    return finger === "1" ? BiometricKind.finger : BiometricKind.none;
  },
};

function setState(state: BiometricsState): void {
  const key = ownKey("biometrics_state_key_");
  if (!key) return;
  debugPrint(`setBiometricsState:${state}`);
  transferData.write(key, state);
}

function ownKey(prefix: string): string | undefined {
  const uid = sessionStore.user?.uid;
  return uid === undefined ? undefined : prefix + uid;
}
