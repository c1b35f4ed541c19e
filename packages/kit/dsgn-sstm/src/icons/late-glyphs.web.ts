import {keepTrying} from '@lmco/core-utils';
import type {Drawings, LateGlyphs} from './late-glyphs.types';

let coming: Promise<void> | undefined;

export const lateGlyphs: LateGlyphs & {drawings?: Drawings} = {
  bring: () => {
    coming ??= keepTrying(() => import('./glyphs.generated')).then(drawings => {
      lateGlyphs.drawings = drawings;
    });
    return coming;
  },
};
