import type {ReactNode} from 'react';

/** Says so for as long as there is no connection. It takes no touches. */
export type ConnectionNotificationView = () => ReactNode;
