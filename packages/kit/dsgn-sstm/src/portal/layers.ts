import type {ReactNode} from 'react';

type Layers = readonly (readonly [id: string, content: ReactNode])[];

let layers: Layers = [];
const listeners = new Set<() => void>();

const change = (next: Layers) => {
  layers = next;
  for (const listener of listeners) listener();
};

/** The content that `PortalHost` renders above all screens. */
export const portalLayers = {
  read: () => layers,
  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
  show: (id: string, content: ReactNode) =>
    change(
      layers.some(([known]) => known === id)
        ? layers.map(layer => (layer[0] === id ? [id, content] : layer))
        : [...layers, [id, content]],
    ),
  hide: (id: string) => change(layers.filter(([known]) => known !== id)),
};
