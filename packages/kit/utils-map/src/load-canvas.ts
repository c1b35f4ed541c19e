import {retryUntilSuccess} from '@lmco/core-utils';
import type {Canvas} from './views/canvas.types';

let loaded: Canvas | undefined;
let loading: Promise<Canvas> | undefined;

export const getLoadedCanvas = (): Canvas | undefined => loaded;

/**
 * Loads the map library. A screen that shows a map at once calls this while its own code is still loading.
 */
export const loadCanvas = (): Promise<Canvas> => {
  loading ??= retryUntilSuccess(() => import('./views/canvas')).then(canvas => {
    loaded = canvas;
    return canvas;
  });
  return loading;
};
