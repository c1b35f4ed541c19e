import type {ReactNode} from 'react';

export type AboveScreensProps = {readonly children: ReactNode};
