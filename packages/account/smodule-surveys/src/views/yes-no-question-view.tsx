import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Answer, Question} from '../server';
import {useAnswerProps} from './use-answer-props';

type Select = (answerUuid: string) => void;
type ChoiceProps = {readonly question: Question; readonly answer: Answer; readonly onSelect: Select};

const AnswerButton = ({question, answer, onSelect}: ChoiceProps) => {
  const {styles} = useStyles(stylesheet);
  const {kind, value, isSelected} = useAnswerProps(question, answer);
  if (kind === 'INPUT' || !value) return null;
  return (
    <View style={styles.answer}>
      <ButtonDefault
        size="xl"
        buttonStyle={isSelected ? 'black' : 'secondary'}
        title={{text: value, style: 'semibold'}}
        accessibilityRole="radio"
        accessibilityState={{checked: isSelected}}
        onPress={() => onSelect(answer.uuid)}
        prefixTestID={`SurveyAnswer-${value}`}
      />
    </View>
  );
};

type Props = {readonly question: Question; readonly onAnswerSelect: Select};

/** Answers in one row, such as "yes" and "no" or marks from one to five. */
export const YesNoQuestionView = ({question, onAnswerSelect}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} accessibilityRole="radiogroup" aria-label={question.title}>
      {question.answers.map(answer => (
        <AnswerButton key={answer.uuid} question={question} answer={answer} onSelect={onAnswerSelect} />
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flexDirection: 'row', gap: paddings.x4},
  answer: {flex: 1},
}));
