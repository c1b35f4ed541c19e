import type {ReactNode} from 'react';

/** A message that is shown while there is no connection. It ignores touches. */
export type ConnectionNotificationView = () => ReactNode;
