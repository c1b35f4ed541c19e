import type {ReactNode} from 'react';

/** A browser brings drags to every element by itself. */
export const GestureRoot = ({children}: {children: ReactNode}) => children;
