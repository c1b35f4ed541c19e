import {createMemo, stateProvider} from '@lmco/core-runtime';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useSignal} from '@lmco/core-runtime/views';
import type {ComponentType} from 'react';
import {useState} from 'react';
import {accountAddresses, moduleId} from '../ids';
import type {Msg} from '../messages';
import type {State} from '../state';
import {isLoaded} from '../state';

/** Returns the module that was running when the component mounted, or `undefined`. */
export const useAccountAddressesModule = () => useState(accountAddresses.find)[0];

const isEnabled = createMemo(() => isLoaded(accountAddresses.read(stateProvider)));

export const useCheckAccountAddressesEnabled = (): boolean => useSignal(isEnabled).state;

/**
 * Connects a component to the module, which must already be loaded. Unmounting the component doesn't end the
 * module.
 */
export const connectToAccountAddresses = <Props extends BoundProps<State, Msg>>(View: ComponentType<Props>) =>
  connect<State, Msg, unknown, State, Props>(moduleId, View);
