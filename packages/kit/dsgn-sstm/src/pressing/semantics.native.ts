import type {Semantics} from './semantics.types';

export const getSemanticProps: Semantics = control => ({'aria-selected': control['aria-selected']});
