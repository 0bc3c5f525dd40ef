import { type ReactNode, type Ref, useImperativeHandle, useReducer, useState } from "react";

export interface Rebuildable {
  rebuild(): void;
}

/**
 * Shows what `builder` returns, and builds it again when `rebuild` of the ref is called. For content whose data MobX
 * can't observe. A later `builder` is ignored.
 */
export function RebuildableBuilder({ builder, ref }: { builder: () => ReactNode; ref: Ref<Rebuildable> }) {
  const [build] = useState(() => builder);
  const [, rebuild] = useReducer((count: number) => count + 1, 0);
  useImperativeHandle(ref, () => ({ rebuild }), []);
  return build();
}
