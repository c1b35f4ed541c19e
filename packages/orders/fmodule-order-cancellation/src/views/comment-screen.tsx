import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonText, InputOutlined, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useNavigation, useUnsavedStateWarning} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import {ScrollView} from 'react-native';
import type {ORDER_CANCELLATION_COMMENT_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {isReadyState} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const selector = (state: State) => ({comment: isReadyState(state) ? state.data.commentReason : ''});

const TEST_ID = 'CancellationCommentScreen';
const MAX_LENGTH = 500;

type CommentProps = BoundProps<ReturnType<typeof selector>, Msg> & {readonly instanceID: string};

export const CommentScreen = ({state, dispatch, instanceID}: CommentProps) => {
  const {styles} = useStyles(stylesheet);
  const {goBack} = useNavigation();
  const [text, setText] = useState(state.comment);
  useUnsavedStateWarning<State>(
    instanceID,
    known => isReadyState(known) && known.data.commentReason !== text.trim(),
  );
  const save = () => {
    dispatch(msgs.setComment(text));
    goBack();
  };
  return (
    <ScreenWithHeader
      title={t('comment')}
      onBack={() => goBack()}
      leaveLabel={t('accessibility.back')}
      prefixTestID={TEST_ID}
      isWhite
      testID={TEST_ID}
    >
      <ScrollView contentContainerStyle={styles.content} automaticallyAdjustKeyboardInsets>
        <InputOutlined
          value={text}
          onChangeText={setText}
          placeholder={t('commentPlaceholder')}
          accessibilityLabel={t('comment')}
          maxLength={MAX_LENGTH}
          multiline
          scrollEnabled
          autoFocus
          inputStyle={styles.field}
          prefixTestID={TEST_ID}
        />
        <ButtonText
          title={t('clear')}
          enableLeftPadding={false}
          disabled={text === ''}
          onPress={() => setText('')}
          prefixTestID="ClearComment"
        />
        <ButtonDefault
          size="xl"
          title={{text: t('save'), style: 'semibold'}}
          onPress={save}
          prefixTestID="SaveComment"
        />
      </ScrollView>
    </ScreenWithHeader>
  );
};

export const OrderCancellationCommentScreenConnected = connect(moduleDefinition, CommentScreen, selector);

type Props = ScreenProps<ScreenParams<typeof ORDER_CANCELLATION_COMMENT_SCREEN>>;

export const OrderCancellationCommentScreen = ({route: {params}}: Props) => (
  <OrderCancellationCommentScreenConnected instanceID={params.instanceID} />
);

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  content: {gap: paddings.x6, padding: paddings.x8, paddingBottom: paddings.x8 + insets.bottom},
  field: {height: 160, textAlignVertical: 'top'},
}));
