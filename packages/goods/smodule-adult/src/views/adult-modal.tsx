import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {useCallback, useEffect, useRef, useState} from 'react';
import {EAgeConfirmationModalType} from '../check';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {AgeQuestion} from './age-question';

export const ModalAdultCheck = ({state, dispatch}: BoundProps<State, Msg>) => {
  const [isConfirmationInProgress, setIsConfirmationInProgress] = useState(false);
  const isAnswered = useRef(false);
  const [dialog] = useState(state.dialogCheck);
  // The back button and a swipe decline too.
  useEffect(() => () => dispatch(msgs.dialogDismissed(dialog)), [dispatch, dialog]);

  const confirm = useCallback(() => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    setIsConfirmationInProgress(true);
    // The press has ended by then, so it can't also hit what opens next.
    setTimeout(() => dispatch(msgs.onAgeConfirmed()), 0);
  }, [dispatch]);
  const cancel = useCallback(() => {
    if (!isAnswered.current) dispatch(msgs.onConfirmationCanceled());
  }, [dispatch]);
  const openPolicy = useCallback(() => dispatch(msgs.openReservePolicy()), [dispatch]);

  return (
    <AgeQuestion
      isConfirmationInProgress={isConfirmationInProgress}
      type={state.currentCheckParams?.type ?? EAgeConfirmationModalType.Default}
      restrictedItem={state.restrictedItem}
      onConfirmed={confirm}
      onCanceled={cancel}
      onOpenReservePolicy={openPolicy}
    />
  );
};

export const AdultModal = connect(moduleDefinition, ModalAdultCheck);
