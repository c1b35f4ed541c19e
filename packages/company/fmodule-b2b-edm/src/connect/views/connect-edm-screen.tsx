import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {KeyboardAvoider, LockWhileSaving, Select} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useUnsavedStateWarning} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {ScrollView} from 'react-native';
import {getFieldsFor, shortenAddress} from '../branch';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getConnectProps, hasUnsavedInput} from '../state';
import {t} from '../texts';
import {CompanyInfo, EdmConnectionButton, EdmFormInput, ModalHeader, ScreenWrapper} from './parts';

export {t} from '../texts';

type Props = BoundScreenProps<ReturnType<typeof getConnectProps>, Msg>;

/** Lets the customer choose the operator and the branch to connect. */
export const ConnectEdm = ({state, dispatch, route, instanceID}: Props) => {
  useUnsavedStateWarning(instanceID, hasUnsavedInput);
  const {styles} = useStyles(stylesheet);
  const testID = route.name;
  const {name, inn, kpp, operators, subdivisions, isBranchTyped, fields} = state;
  const {chosen} = subdivisions;
  const address = isBranchTyped
    ? t('connectEdm.subdivision.typed')
    : chosen && shortenAddress(chosen.address);
  return (
    <ScreenWrapper testID={testID}>
      <KeyboardAvoider style={styles.room}>
        <ModalHeader onClosePress={() => dispatch(msgs.closeConnectEdm())} testID={testID} />
        <ScrollView contentContainerStyle={styles.content}>
          <CompanyInfo name={name} inn={inn} kpp={kpp} />
          <LockWhileSaving isSaving={state.isConnectLoading}>
            {subdivisions.items.size > 0 || subdivisions.type !== 'READY' ? (
              <Select
                size="l"
                isLabelAlwaysVisible
                labelText={t('connectEdm.subdivision.search')}
                value={address ?? t('connectEdm.operator.unselected')}
                onPress={() => dispatch(msgs.openSubdivisions())}
                prefixTestID={combineTestID(testID, 'Subdivision')}
              />
            ) : null}
            {isBranchTyped
              ? getFieldsFor(inn).map(fieldName => (
                  <EdmFormInput
                    key={fieldName}
                    fieldName={fieldName}
                    field={fields[fieldName]}
                    onChangeText={change => dispatch(msgs.changeField(change))}
                    onInputBlur={left => dispatch(msgs.leaveField(left))}
                    prefixTestID={testID}
                  />
                ))
              : null}
            <Select
              size="l"
              isLabelAlwaysVisible
              labelText={t('connectEdm.operator.search')}
              value={operators.chosen?.name ?? t('connectEdm.operator.unselected')}
              onPress={() => dispatch(msgs.openOperators())}
              prefixTestID={combineTestID(testID, 'Operator')}
            />
          </LockWhileSaving>
        </ScrollView>
        <EdmConnectionButton
          isConnectLoading={state.isConnectLoading}
          isConnectAvailable={state.isConnectAvailable}
          onSubmit={() => dispatch(msgs.connect())}
          testID={testID}
        />
      </KeyboardAvoider>
    </ScreenWrapper>
  );
};

export const ConnectEdmScreen = connectToRoute(moduleDefinition, ConnectEdm, getConnectProps);

const stylesheet = createStyleSheet(({paddings}) => ({
  room: {flex: 1},
  content: {flexGrow: 1, gap: paddings.x4, padding: paddings.x8},
}));
