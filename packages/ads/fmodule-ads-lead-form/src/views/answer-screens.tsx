import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, LineControlCheckbox, ModalContainer, RadioRow} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {type ReactNode, useState} from 'react';
import {ScrollView, View} from 'react-native';
import type {FieldValue} from '../answers';
import {findQuestion} from '../answers';
import type {AnswersParams} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {getFilledForm} from '../state';
import {t} from '../texts';

type Props = BoundScreenProps<State, Msg, AnswersParams>;

/** Returns the question of the form that is open below this screen, and its answer. */
const useQuestion = ({state, dispatch, route}: Props) => {
  const {questionId} = route.params;
  const filled = getFilledForm(state);
  const close = () => dispatch(msgs.optionListClosed());
  return {
    question: filled && findQuestion(filled.form, questionId),
    value: filled?.values[questionId],
    close,
    answer: (value: FieldValue) => {
      dispatch(msgs.questionAnswered({questionId, value}));
      close();
    },
  };
};

type FrameProps = {readonly title: string; readonly onClose: () => void; readonly children: ReactNode};

const OptionsSheet = ({title, onClose, children}: FrameProps) => (
  <ModalContainer
    onOverlayPress={onClose}
    isRoundedTopAndroid
    modalHeader={{type: 'BottomSheetHeader', title, hasCloseButton: true, onClosePress: onClose}}
    prefixTestID="LeadAnswers"
  >
    {children}
  </ModalContainer>
);

const SelectionListScreenComponent = (props: Props) => {
  const {styles} = useStyles(stylesheet);
  const {question, value, close, answer} = useQuestion(props);
  if (!question) return null;
  const chosenId = typeof value === 'object' && 'id' in value ? value.id : undefined;
  const {availableAnswers} = question;
  return (
    <OptionsSheet title={question.title} onClose={close}>
      <ScrollView style={styles.list} contentContainerStyle={styles.content} role="radiogroup">
        {availableAnswers.map(({id, value: text}, index) => (
          <RadioRow
            key={id}
            value={id}
            description={text}
            checked={id === chosenId}
            isLast={index === availableAnswers.length - 1}
            onPress={() => answer({id, value: text})}
          />
        ))}
      </ScrollView>
    </OptionsSheet>
  );
};

const MultiSelectionListScreenComponent = (props: Props) => {
  const {styles} = useStyles(stylesheet);
  const {question, value, close, answer} = useQuestion(props);
  // If the customer closes the list, the answer stays as it was.
  const [selectedIds, setSelectedIds] = useState<ReadonlySet<string>>(
    () => new Set(Array.isArray(value) ? value.flatMap(({id, isChosen}) => (isChosen ? id : [])) : []),
  );
  if (!question) return null;
  const {availableAnswers} = question;
  const toggle = (id: string) => {
    const changed = new Set(selectedIds);
    if (!changed.delete(id)) changed.add(id);
    setSelectedIds(changed);
  };
  return (
    <OptionsSheet title={question.title} onClose={close}>
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        {availableAnswers.map(({id, value: text}) => (
          <View key={id} style={styles.option}>
            <LineControlCheckbox
              size="m"
              title={{text}}
              isChecked={selectedIds.has(id)}
              onPress={() => toggle(id)}
            />
          </View>
        ))}
      </ScrollView>
      <View style={styles.buttons}>
        <ButtonDefault
          size="xl"
          title={t('multiSelectionChoseButtonText')}
          onPress={() => answer(availableAnswers.map(({id}) => ({id, isChosen: selectedIds.has(id)})))}
          prefixTestID="LeadAnswersChoose"
        />
        <ButtonDefault
          size="xl"
          buttonStyle="secondary"
          title={t('multiSelectionChoseAllButtonText')}
          onPress={() => setSelectedIds(new Set(availableAnswers.map(({id}) => id)))}
          prefixTestID="LeadAnswersAll"
        />
      </View>
    </OptionsSheet>
  );
};

// These screens use the instance of the form below them, and leave it running.
export const SelectionListScreen = connectToRoute(moduleDefinition, SelectionListScreenComponent as never);
export const MultiSelectionListScreen = connectToRoute(
  moduleDefinition,
  MultiSelectionListScreenComponent as never,
);

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {flexShrink: 1},
  content: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  option: {paddingVertical: paddings.x4},
  buttons: {gap: paddings.x4, padding: paddings.x8, paddingTop: 0},
}));
