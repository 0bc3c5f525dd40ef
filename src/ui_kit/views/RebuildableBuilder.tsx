import { type ReactNode, type Ref, useImperativeHandle, useReducer, useState } from "react";

export interface Rebuildable {
  rebuild(): void;
}

/**
 * Renders what `builder` returns, and calls it again on `rebuild`, for data that MobX can't observe. A new `builder` is
 * ignored.
 */
export function RebuildableBuilder({ builder, ref }: { builder: () => ReactNode; ref: Ref<Rebuildable> }) {
  const [build] = useState(() => builder);
  const [, rebuild] = useReducer((count: number) => count + 1, 0);
  useImperativeHandle(ref, () => ({ rebuild }), []);
  return build();
}
