import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, Header, Input, Select, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import type {Field, FieldName} from '../branch';
import type {ErrorType} from '../state';
import {t} from '../texts';

type TestIdProps = {readonly testID: string};

/** The background of all screens of this module. */
export const ScreenWrapper = ({testID, children}: PropsWithChildren<TestIdProps>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID={testID}>
      {children}
    </View>
  );
};

export const ModalHeader = ({onClosePress, testID}: TestIdProps & {readonly onClosePress: () => void}) => (
  <Header
    title={t('title')}
    useTopInset
    onClose={onClosePress}
    leaveLabel={t('accessibility.close')}
    prefixTestID={testID}
  />
);

type CompanyInfoProps = {readonly name: string; readonly inn: string; readonly kpp: string};

/** The company that the request is for. Read-only. */
export const CompanyInfo = ({name, inn, kpp}: CompanyInfoProps) => {
  const {styles} = useStyles(stylesheet);
  const readOnlyProps = {isLabelAlwaysVisible: true, selectedIcon: 'hidden', size: 'l'} as const;
  return (
    <>
      {name ? <Select {...readOnlyProps} labelText={t('connectEdm.company.name')} value={name} /> : null}
      <View style={styles.row}>
        <View style={styles.cell}>
          <Select {...readOnlyProps} labelText={t('connectEdm.company.inn')} value={inn} />
        </View>
        {kpp ? (
          <View style={styles.cell}>
            <Select {...readOnlyProps} labelText={t('connectEdm.company.kpp')} value={kpp} />
          </View>
        ) : null}
      </View>
    </>
  );
};

type EdmFormInputProps = {
  readonly fieldName: FieldName;
  readonly field: Field;
  readonly onChangeText: (change: {readonly field: FieldName; readonly value: string}) => void;
  readonly onInputBlur: (left: {readonly field: FieldName}) => void;
  readonly prefixTestID: string;
};

export const EdmFormInput = ({
  fieldName,
  field: {value, error},
  onChangeText,
  onInputBlur,
  prefixTestID,
}: EdmFormInputProps) => {
  const isKpp = fieldName === 'kpp';
  return (
    <Input
      size="l"
      label={t(`form.${fieldName}.label`)}
      // Wrong characters and a wrong length have the same text, because it says that nine digits are needed.
      helper={error ? t(`form.${fieldName}.errors.incorrectLength`) : t(`form.${fieldName}.helper`)}
      error={error !== undefined}
      value={value}
      keyboardType={isKpp ? 'number-pad' : 'default'}
      multiline={fieldName === 'address'}
      autoComplete="off"
      autoCorrect={false}
      onChangeText={text => onChangeText({field: fieldName, value: text})}
      onBlur={() => onInputBlur({field: fieldName})}
      prefixTestID={combineTestID(prefixTestID, fieldName)}
    />
  );
};

type EdmConnectionButtonProps = TestIdProps & {
  readonly isConnectLoading: boolean;
  readonly isConnectAvailable: boolean;
  readonly onSubmit: () => void;
};

export const EdmConnectionButton = ({
  isConnectLoading,
  isConnectAvailable,
  onSubmit,
  testID,
}: EdmConnectionButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <BottomBar>
      <View style={styles.cell}>
        <ButtonDefault
          size="xl"
          title={{text: t('connectEdm.submit'), style: 'semibold'}}
          isLoading={isConnectLoading}
          isDisabled={!isConnectAvailable && !isConnectLoading}
          onPress={onSubmit}
          prefixTestID={combineTestID(testID, 'SubmitButton')}
        />
      </View>
    </BottomBar>
  );
};

type ErrorInfoProps = TestIdProps & {
  readonly errorType: ErrorType;
  readonly headerVisible: boolean;
  readonly onClosePress?: () => void;
  readonly onButtonPress: () => void;
};

export const ErrorInfo = ({
  errorType,
  testID,
  headerVisible,
  onClosePress,
  onButtonPress,
}: ErrorInfoProps) => {
  const {styles} = useStyles(stylesheet);
  const contentTestID = combineTestID(testID, 'Content');
  return (
    <View style={styles.cell} testID={contentTestID}>
      {headerVisible && onClosePress ? <ModalHeader onClosePress={onClosePress} testID={testID} /> : null}
      <ZeroScreen
        illustration={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t(`error.${errorType}.title`)}
        subtitle={t(`error.${errorType}.message`)}
        primaryButton={{
          title: {text: t(`error.${errorType}.button`), style: 'semibold'},
          onPress: onButtonPress,
          prefixTestID: contentTestID,
        }}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  row: {flexDirection: 'row', gap: paddings.x4},
  cell: {flex: 1},
}));
