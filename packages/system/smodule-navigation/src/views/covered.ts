import {createContext} from 'react';

/** True for a screen that nothing can be seen of: it needn't be drawn anew. */
export const CoveredContext = createContext(false);
