import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  InputOutlined,
  LockWhileSaving,
  ModalContainer,
  Rate,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useUnsavedStateWarning} from '@lmco/smodule-navigation/views';
import {useRef} from 'react';
import {View} from 'react-native';
import {userFeedback} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {hasUnsentComment} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const TEST_ID = 'UserFeedback';
const MAX_CHARACTERS = 500;

const Question = ({state, dispatch}: BoundProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  useUnsavedStateWarning(userFeedback.id, hasUnsentComment);
  // Keep the last question while the bottom sheet closes.
  const question = useRef(state.shown?.question);
  question.current = state.shown?.question ?? question.current;
  const close = () => dispatch(msgs.closePressed());
  return (
    <ModalContainer
      prefixTestID={TEST_ID}
      onOverlayPress={close}
      modalHeader={{type: 'BottomSheetHeader', swipeHandle: true, hasCloseButton: true, onClosePress: close}}
    >
      <View style={styles.content}>
        <Typography.H4Bold accessibilityRole="header" style={styles.text}>
          {question.current}
        </Typography.H4Bold>
        <LockWhileSaving isSaving={state.isSending === true}>
          <Rate rating={state.score} onPress={score => dispatch(msgs.scorePressed(score))} testID={TEST_ID} />
          {state.score > 0 ? (
            <>
              <InputOutlined
                multiline
                value={state.comment}
                label={t('comment')}
                maxLength={MAX_CHARACTERS}
                onChangeText={text => dispatch(msgs.commentChanged(text))}
                prefixTestID={`${TEST_ID}Comment`}
              />
              <ButtonDefault
                size="xl"
                title={t('send')}
                isLoading={state.isSending}
                onPress={() => dispatch(msgs.sendPressed())}
                prefixTestID={`${TEST_ID}Send`}
              />
            </>
          ) : null}
        </LockWhileSaving>
      </View>
    </ModalContainer>
  );
};

export const UserFeedbackScreen = connect(moduleDefinition, Question);

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {gap: paddings.x8, padding: paddings.x8, paddingTop: 0},
  text: {textAlign: 'center'},
}));
