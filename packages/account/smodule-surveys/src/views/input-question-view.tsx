import {InputOutlined, MaskedInput} from '@lmco/dsgn-sstm/views';
import type {Question} from '../server';
import {isInput} from '../state';
import {useAnswerProps} from './use-answer-props';

type OnTextChange = (answerUuid: string, text: string) => void;
type Props = {
  readonly question: Question;
  readonly onSubmit: OnTextChange;
  readonly onChangeText: OnTextChange;
};

const DATE_MASK = '[00].[00].[0000]';

export const InputQuestionView = ({question, onSubmit, onChangeText}: Props) => {
  const answer = question.answers.find(isInput);
  const {value, isValid, errorMsg, needToFocus} = useAnswerProps(question, answer);
  if (!answer) return null;
  const {uuid, inputType, placeholder} = answer;
  const isText = inputType === 'TEXT';
  return (
    <InputOutlined
      size="m"
      value={value}
      label={placeholder ?? ''}
      accessibilityLabel={question.title}
      keyboardType={isText ? 'default' : 'number-pad'}
      {...(inputType === 'DATE' && {TextInputComponent: MaskedInput, mask: DATE_MASK})}
      autoFocus={needToFocus}
      returnKeyType="done"
      submitBehavior="submit"
      onChangeText={text =>
        onChangeText(uuid, isText || inputType === 'DATE' ? text : text.replace(/\D/g, ''))
      }
      onSubmitEditing={() => onSubmit(uuid, value)}
      isError={!isValid}
      helperText={errorMsg}
      prefixTestID="SurveyInput"
    />
  );
};
