import { type ReactNode, type Ref, useImperativeHandle, useReducer, useState } from "react";

export interface Rebuildable {
  rebuild(): void;
}

/**
 * Shows what the first `builder` returns, and calls this function again on `rebuild`. For data that MobX can't observe.
 */
export function RebuildableBuilder({ builder, ref }: { builder: () => ReactNode; ref: Ref<Rebuildable> }) {
  const [build] = useState(() => builder);
  const [, rebuild] = useReducer((count: number) => count + 1, 0);
  useImperativeHandle(ref, () => ({ rebuild }), []);
  return build();
}
