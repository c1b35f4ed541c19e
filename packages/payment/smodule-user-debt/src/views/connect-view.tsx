import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import type {ComponentType} from 'react';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';

/** Binds a screen to the service, which goes on after it. */
export const connectView = (View: ComponentType<BoundProps<State, Msg>>) => {
  const Bound = connect(moduleDefinition, View);
  return () => <Bound addOnDisposeCallback={noop} />;
};
