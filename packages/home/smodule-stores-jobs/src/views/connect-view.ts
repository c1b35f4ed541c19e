import type {StateProvider} from '@lmco/core-runtime';
import {type BoundProps, connect} from '@lmco/core-runtime/views';
import type {ComponentType} from 'react';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';

/** Connects a view to the only instance, which outlives the view. */
export const connectView = <S, Props extends BoundProps<S, Msg>>(
  view: ComponentType<Props>,
  selector: (state: State, provider: StateProvider) => S,
) => connect(moduleDefinition, view, selector);
