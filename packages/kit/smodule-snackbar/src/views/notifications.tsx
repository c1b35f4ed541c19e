import {createContext, useContext} from 'react';
import {deprecatedSnackbarApi} from '../api';

export type ShowNotification = (notification: {readonly text: string; readonly duration?: number}) => void;

/** Notifications of older screens are shown as snackbars too, so that they don't overlap with them. */
const showNotification: ShowNotification = ({text, duration}) =>
  deprecatedSnackbarApi.showSnackbar({text, options: {timeout: duration}});

export const NotificationsContext = createContext(showNotification);

export const useShowNotification = (): ShowNotification => useContext(NotificationsContext);
