import * as drawings from './glyphs.generated';
import type {LateGlyphs} from './late-glyphs.types';

export const lateGlyphs: LateGlyphs = {drawings, load: async () => {}};
