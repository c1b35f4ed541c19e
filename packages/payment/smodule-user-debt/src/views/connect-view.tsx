import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import type {ComponentType} from 'react';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';

/** Connects a screen to the module, which keeps running after the screen has closed. */
export const connectView = (View: ComponentType<BoundProps<State, Msg>>) => {
  const Bound = connect(moduleDefinition, View);
  return () => <Bound addOnDisposeCallback={noop} />;
};
