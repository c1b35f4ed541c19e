import {retryUntilSuccess} from '@lmco/core-utils';
import type {Drawings, LateGlyphs} from './late-glyphs.types';

let pendingLoad: Promise<void> | undefined;

export const lateGlyphs: LateGlyphs & {drawings?: Drawings} = {
  load: () => {
    pendingLoad ??= retryUntilSuccess(() => import('./glyphs.generated')).then(drawings => {
      lateGlyphs.drawings = drawings;
    });
    return pendingLoad;
  },
};
