import {keepTrying} from '@lmco/core-utils';
import type {Canvas} from './views/canvas.types';

let loaded: Canvas | undefined;
let loading: Promise<Canvas> | undefined;

export const getLoadedCanvas = (): Canvas | undefined => loaded;

/** Fetches the map's library. A screen that shows a map at once calls it while its own code is on the way. */
export const loadCanvas = (): Promise<Canvas> => {
  loading ??= keepTrying(() => import('./views/canvas')).then(canvas => {
    loaded = canvas;
    return canvas;
  });
  return loading;
};
