import type {Semantics} from './semantics.types';

export const semantics: Semantics = control => ({'aria-selected': control['aria-selected']});
