import type {ReactNode} from 'react';

export type DragGuardProps = {readonly isEnabled?: boolean; readonly children: ReactNode};
