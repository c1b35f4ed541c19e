import type {StateProvider} from '@lmco/core-runtime';
import {type BoundProps, connect} from '@lmco/core-runtime/views';
import type {ComponentType} from 'react';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';

/** Binds a view to the one instance, which outlives it. */
export const connectView = <S, Props extends BoundProps<S, Msg>>(
  view: ComponentType<Props>,
  selector: (state: State, provider: StateProvider) => S,
) => connect(moduleDefinition, view, selector);
