/*
 * Passes everything but `nameOf` to React Navigation's container, with document titles switched
 * off.
 */
import {NavigationContainer} from '@react-navigation/native';
import type {BaseContainer as Type} from './base-container.types';

export const BaseContainer: Type = ({nameOf, ...props}) => (
  <NavigationContainer {...props} documentTitle={{enabled: false}} />
);
