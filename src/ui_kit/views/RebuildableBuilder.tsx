import { type ReactNode, type Ref, useImperativeHandle, useReducer, useState } from "react";

export interface Rebuildable {
  rebuild(): void;
}

/**
 * Shows what `builder` returns and builds it again when told to through its ref: for content whose data
 * can't be observed. It keeps the builder that it was made with.
 */
export function RebuildableBuilder({ builder, ref }: { builder: () => ReactNode; ref: Ref<Rebuildable> }) {
  const [build] = useState(() => builder);
  const [, rebuild] = useReducer((count: number) => count + 1, 0);
  useImperativeHandle(ref, () => ({ rebuild }), []);
  return build();
}
