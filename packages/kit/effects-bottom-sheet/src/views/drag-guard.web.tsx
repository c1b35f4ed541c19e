import type {DragGuardProps} from './drag-guard.types';

/** In a browser nothing lies behind that a drag could move. */
export const DragGuard = ({children}: DragGuardProps) => children;
