import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {useCallback} from 'react';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {Selected} from '../state';
import {selector} from '../state';
import {LastOperations} from './last-operations';

const Block = ({state, dispatch}: BoundProps<Selected, Msg>) => {
  const {isLoading, isError, isEmpty, operations} = state;
  const openAll = useCallback(() => dispatch(msgs.ALL_OPERATIONS_BUTTON_PRESSED()), [dispatch]);
  const pressContent = useCallback(() => dispatch(msgs.CONTENT_PRESSED()), [dispatch]);
  return isError || isEmpty ? null : (
    <LastOperations
      isLoading={isLoading}
      operations={operations}
      onAllButtonPress={openAll}
      onCarouselPress={pressContent}
    />
  );
};

const Bound = connect(moduleDefinition, Block, selector);

/** The latest accruals and charges of bonuses. Disappears if there are none. */
export const LastOperationsBlock = () => <Bound {...useDisposeOnUnmountHandler()} />;
