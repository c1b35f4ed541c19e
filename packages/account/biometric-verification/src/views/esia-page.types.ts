import type {ReactNode} from 'react';

export type EsiaPageView = (props: {readonly onFailure: () => void}) => ReactNode;
