import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomBar,
  ButtonDefault,
  Input,
  LineControlToggle,
  LockWhileSaving,
  Select,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {ScrollView, View} from 'react-native';
import {monthKey} from '../../months';
import type {Msg} from '../messages';
import {createOrder, msgs, openDocuments, openEndsAt, openStartsAt, openYears} from '../messages';
import type {FormData} from '../state';
import {t} from '../texts';

type Dispatch = (message: Msg) => void;

type KppSwitchProps = Pick<FormData, 'isSubdivision' | 'kpp' | 'isKppWrong'> & {
  readonly dispatch: Dispatch;
  readonly testID: string;
};

/** Limits the report to one branch. Without it, the report covers the whole company. */
export const KppSwitch = ({isSubdivision, kpp, isKppWrong, dispatch, testID}: KppSwitchProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.branch}>
      <LineControlToggle
        title={t('main.subdivision.label')}
        isChecked={isSubdivision}
        onValueChange={value => dispatch(msgs.switchSubdivision(value))}
        prefixTestID={combineTestID(testID, 'Subdivision')}
      />
      {isSubdivision ? (
        <Input
          size="l"
          label={t('main.kpp.label')}
          value={kpp}
          helper={t(isKppWrong ? 'main.kpp.error' : 'main.kpp.helper')}
          error={isKppWrong}
          keyboardType="number-pad"
          autoComplete="off"
          autoFocus
          onChangeText={text => dispatch(msgs.changeKpp(text))}
          onSubmitEditing={() => dispatch(createOrder)}
          prefixTestID={combineTestID(testID, 'Kpp')}
        />
      ) : null}
    </View>
  );
};

type OrderFormProps = {
  readonly data: FormData;
  readonly hasBranches: boolean;
  readonly isSending: boolean;
  readonly dispatch: Dispatch;
  readonly testID: string;
};

export const OrderForm = ({data, hasBranches, isSending, dispatch, testID}: OrderFormProps) => {
  const {styles} = useStyles(stylesheet);
  const {year, startsAt, endsAt} = data;
  const renderField = (name: 'document' | 'year' | 'startsAt' | 'endsAt', value: string, open: Msg) => (
    <Select
      size="l"
      isLabelAlwaysVisible
      labelText={t(`main.${name}.label`)}
      value={value}
      onPress={() => dispatch(open)}
      prefixTestID={combineTestID(testID, name)}
    />
  );
  return (
    <>
      <ScrollView contentContainerStyle={styles.form}>
        <LockWhileSaving isSaving={isSending}>
          {renderField('document', t('documents.actReconciliation'), openDocuments)}
          {renderField('year', String(year), openYears)}
          {renderField('startsAt', t(monthKey(startsAt)), openStartsAt)}
          {renderField('endsAt', t(monthKey(endsAt)), openEndsAt)}
          {hasBranches ? (
            <KppSwitch
              isSubdivision={data.isSubdivision}
              kpp={data.kpp}
              isKppWrong={data.isKppWrong}
              dispatch={dispatch}
              testID={testID}
            />
          ) : null}
        </LockWhileSaving>
        <View style={styles.notes}>
          <Typography.BodyS style={styles.quiet}>{t('main.description1')}</Typography.BodyS>
          <Typography.BodyS style={styles.quiet}>{t('main.description2')}</Typography.BodyS>
        </View>
      </ScrollView>
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={t('main.submit')}
            isLoading={isSending}
            onPress={() => dispatch(createOrder)}
            prefixTestID={combineTestID(testID, 'Submit')}
          />
        </View>
      </BottomBar>
    </>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  form: {flexGrow: 1, gap: paddings.x4, padding: paddings.x8},
  button: {flex: 1},
  branch: {gap: paddings.x4, paddingVertical: paddings.x4},
  notes: {gap: paddings.x4, marginTop: paddings.x4},
  quiet: {color: colors.text.textSecondary},
}));
