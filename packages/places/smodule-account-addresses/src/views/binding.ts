import {createMemo, stateProvider} from '@lmco/core-runtime';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useSignal} from '@lmco/core-runtime/views';
import type {ComponentType} from 'react';
import {useState} from 'react';
import {accountAddresses, moduleId} from '../ids';
import type {Msg} from '../messages';
import type {State} from '../state';
import {isLoaded} from '../state';

/** The running service, as it was when the view came; nothing when it doesn't run. */
export const useAccountAddressesModule = () => useState(accountAddresses.find)[0];

const isEnabled = createMemo(() => isLoaded(accountAddresses.read(stateProvider)));

export const useCheckAccountAddressesEnabled = (): boolean => useSignal(isEnabled).state;

/** Binds a view to the service, which outlives the view. Whoever loads the view has the service loaded before. */
export const connectToAccountAddresses = <Props extends BoundProps<State, Msg>>(View: ComponentType<Props>) =>
  connect<State, Msg, unknown, State, Props>(moduleId, View);
