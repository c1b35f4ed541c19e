import {useSignal} from '@lmco/core-runtime/views';
import type {Answer, Question} from '../server';
import {isAnswered, isInput} from '../state';
import {Surveys} from '../surveys';
import {t} from '../texts';

const FULL_DATE_LENGTH = '31.12.2000'.length;

/** Returns the data that the component of an answer renders. */
export const useAnswerProps = (question: Question, answer: Answer | undefined) => {
  const {data} = useSignal(Surveys.shared.state).state;
  const given = data.answers[question.uuid];
  const isSelected = answer !== undefined && given?.answerUuid === answer.uuid;
  const text = (isSelected && given.value) || '';
  const isWhole = answer?.inputType === 'DATE' && text.length === FULL_DATE_LENGTH;
  const isValid = !isWhole || isAnswered(question, given);
  return {
    kind: answer && isInput(answer) ? ('INPUT' as const) : ('CHOICE' as const),
    value: answer && isInput(answer) ? text : (answer?.value ?? ''),
    isSelected,
    isValid,
    errorMsg: isValid ? undefined : t('wrongDate'),
    // With a screen reader, the focus stays on the question, which comes before the input.
    needToFocus: !data.isScreenReaderEnabled,
  };
};
