import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDispatch} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  ButtonText,
  InputOutlined,
  LockWhileSaving,
  ScreenWithHeader,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {createFormField} from '@lmco/smodule-form/views';
import {useEffect} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {bugReporter, MAX_MEDIA_LIMIT, msgs} from '../messages';
import {moduleDefinition} from '../module';
import {t} from '../texts';
import type {State} from '../update';

const Description = ({formId}: {readonly formId: string}) => {
  const {styles} = useStyles(stylesheet);
  const Field = createFormField(formId);
  return (
    <Field<string> fieldName="text">
      {([value, {changeValue, handleBlur}, {errorMsg}]) => (
        <InputOutlined
          multiline
          scrollEnabled
          label={t('text')}
          value={value ?? ''}
          onChangeText={changeValue}
          onBlur={handleBlur}
          isError={errorMsg !== null}
          helperText={errorMsg ?? undefined}
          inputStyle={styles.text}
        />
      )}
    </Field>
  );
};

const BugReporter = ({state: {report}, dispatch}: BoundProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const send = useDispatch(dispatch);
  useEffect(() => () => dispatch(msgs.leavedFromScreen()), [dispatch]);
  const count = report?.media.length ?? 0;
  return (
    <ScreenWithHeader title={t('title')} onBack={send(msgs.closePressed())} isWhite>
      <ScrollView contentContainerStyle={styles.content} automaticallyAdjustKeyboardInsets>
        <LockWhileSaving isSaving={report?.isSending ?? false}>
          {report?.formId ? <Description formId={report.formId} /> : null}
          {count > 0 ? (
            <View style={styles.files}>
              <Typography.BodyM style={styles.count}>{t('attached', {count})}</Typography.BodyM>
              <ButtonText title={t('clear')} onPress={send(msgs.clearAttachedMediaPressed())} />
            </View>
          ) : null}
          {count < MAX_MEDIA_LIMIT ? (
            <ButtonDefault
              size="l"
              buttonStyle="secondary"
              title={t('attach')}
              onPress={send(msgs.attachMediaPressed())}
            />
          ) : null}
        </LockWhileSaving>
        <Typography.BodyS style={styles.note}>{t('note')}</Typography.BodyS>
        <ButtonDefault
          size="xl"
          title={t('send')}
          isLoading={report?.isSending}
          onPress={send(msgs.sendPressed())}
        />
      </ScrollView>
    </ScreenWithHeader>
  );
};

const Connected = connect(moduleDefinition, BugReporter);

export const BugReporterScreen = () => <Connected instanceID={bugReporter.id} />;

const stylesheet = createStyleSheet(({components, colors, paddings}, {insets}) => ({
  content: {
    flexGrow: 1,
    gap: paddings.x8,
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingBottom: insets.bottom + paddings.x8,
  },
  text: {minHeight: 96, textAlignVertical: 'top'},
  files: {...components.rowAISB, gap: paddings.x4},
  count: {flexShrink: 1},
  note: {marginTop: 'auto', color: colors.text.textSecondary},
}));
