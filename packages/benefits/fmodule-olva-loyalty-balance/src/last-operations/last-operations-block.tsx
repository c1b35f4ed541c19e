import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {useCallback} from 'react';
import {LastOperations} from './last-operations';
import type {Msg, Selected} from './module';
import {moduleDefinition, msgs, selector} from './module';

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
