import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Portal} from '../portal/portal';

export interface PortalWrapperProps extends PropsWithChildren {
  noPortal?: boolean;
}

/** Renders its content above the screen, or in place if `noPortal` is set. */
export const PortalWrapper = ({noPortal = false, children}: PortalWrapperProps) =>
  noPortal ? <View>{children}</View> : <Portal>{children}</Portal>;
