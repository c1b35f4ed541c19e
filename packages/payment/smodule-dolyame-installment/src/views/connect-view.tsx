import type {StateProvider} from '@lmco/core-runtime';
import type {BoundProps, ConnectedProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import type {ComponentType, FunctionComponent} from 'react';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {InstallmentModel} from '../state';

type OwnProps<Props> = Omit<Props, keyof BoundProps<unknown, unknown> | keyof ConnectedProps>;
type Selector<Selected> = (state: InstallmentModel, provider: StateProvider) => Selected;

/** Connects a view to the model that all views share. No view disposes it. */
export function connectView<Props extends BoundProps<InstallmentModel, Msg>>(
  View: ComponentType<Props>,
): FunctionComponent<OwnProps<Props>>;
export function connectView<Selected, Props extends BoundProps<Selected, Msg>>(
  View: ComponentType<Props>,
  selector: Selector<Selected>,
): FunctionComponent<OwnProps<Props>>;
export function connectView(
  View: ComponentType<BoundProps<unknown, Msg>>,
  selector: Selector<unknown> = state => state,
): FunctionComponent {
  const Bound = connect(moduleDefinition, View, selector);
  return props => <Bound {...props} addOnDisposeCallback={noop} />;
}
