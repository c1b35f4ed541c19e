import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {FullScreenLoader} from '@lmco/dsgn-sstm/views';
import type {LoaderMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {LoaderState} from '../update';

/** Covers every screen while somebody holds the loader. */
export const GlobalLoader = connect(moduleDefinition, ({state}: BoundProps<LoaderState, LoaderMsg>) =>
  state.visible ? <FullScreenLoader testID="GlobalLoader" /> : null,
);
