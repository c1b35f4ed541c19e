import type {FontScale} from './font-scale.types';

export const limitFont: FontScale['limitFont'] = () => undefined;
