import {duringDrawing, useDisposeWithRoute, useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  ButtonText,
  Header,
  HoldStill,
  InputOutlined,
  Typography,
  useLeaving,
} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {useEffect, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {CHANGE_COMMENT_SCREEN, INPUT_HEIGHT, MAX_LENGTH} from '../ids';
import {ChangeCommentModule} from '../module';
import {t} from '../texts';

export {t} from '../texts';

type EditorProps = {
  readonly module: ChangeCommentModule;
  readonly testID: string;
};

export const CommentEditor = ({module, testID}: EditorProps) => {
  const {styles} = useStyles(stylesheet);
  const {
    state: {text, isSaving},
  } = useSignal(module.state);
  return (
    <View style={styles.page} testID={testID}>
      <Header
        title={t('title')}
        onClose={module.close}
        leaveLabel={t('accessibility.closeBtn')}
        useTopInset
        prefixTestID={testID}
      />
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
      >
        <HoldStill isSaving={isSaving}>
          <InputOutlined
            value={text}
            onChangeText={module.changeText}
            placeholder={t('placeholder')}
            accessibilityLabel={t('title')}
            maxLength={MAX_LENGTH}
            multiline
            autoFocus
            inputStyle={styles.field}
            prefixTestID={testID}
          />
          <View style={styles.row}>
            <ButtonText
              title={t('clear')}
              size="m"
              enableLeftPadding={false}
              disabled={text === ''}
              onPress={() => module.changeText('')}
              prefixTestID={combineTestID(testID, 'Clear')}
            />
            <Counter length={text.length} />
          </View>
        </HoldStill>
        <ButtonDefault
          size="xl"
          title={{text: t('save'), style: 'semibold'}}
          isLoading={isSaving}
          onPress={module.save}
          prefixTestID={combineTestID(testID, 'Save')}
        />
      </ScrollView>
    </View>
  );
};

const Counter = ({length}: {readonly length: number}) => {
  const {styles} = useStyles(stylesheet);
  const count = `${length}/${MAX_LENGTH}`;
  return <Typography.BodyS style={styles.quiet}>{count}</Typography.BodyS>;
};

export const ChangeCommentModal = ({
  route: {params},
  navigation,
}: ScreenProps<ScreenParams<typeof CHANGE_COMMENT_SCREEN>>) => {
  const [module] = useState(() => duringDrawing(() => new ChangeCommentModule(params)));
  useDisposeWithRoute(module.id);
  const {state} = useSignal(module.state);
  const isKept = state.isSaving || module.isChanged();
  // A swipe can't ask what to do with the text.
  useEffect(() => navigation.setOptions({gestureEnabled: !isKept}), [navigation, isKept]);
  useLeaving(module.close, isKept);
  return <CommentEditor module={module} testID={params.screenTestID ?? CHANGE_COMMENT_SCREEN} />;
};

const stylesheet = createStyleSheet(({colors, components, paddings}, {insets}) => ({
  page: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {gap: paddings.x6, padding: paddings.x8, paddingBottom: paddings.x8 + insets.bottom},
  field: {height: INPUT_HEIGHT, textAlignVertical: 'top'},
  row: {...components.rowAI, justifyContent: 'space-between'},
  quiet: {color: colors.text.textTertiary},
}));
