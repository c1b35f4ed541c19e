/*
 * Shows one branch with its operators and the support address. The props come from
 * `getMoreInfoStateProps`, which finds the open branch in the module's state, so the screen keeps
 * no copy of its own. Each focus asks for a refresh, and the new values arrive through the same
 * props. Taps are only dispatched, and `update` decides where they lead.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, LabeledValue, PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {
  closeEdmStatuses,
  closeMoreInfo,
  makeAddEdmOperator,
  msgs,
  openEdmConnect,
  openSupportEmail,
  refreshBranches,
} from '../messages';
import {moduleDefinition} from '../module';
import type {Branch} from '../state';
import {getMoreInfoStateProps} from '../state';
import {t} from '../texts';
import {BranchRoute, BranchTopInfo, ModalContainer} from './parts';

export {t} from '../texts';

type Props = BoundScreenProps<ReturnType<typeof getMoreInfoStateProps>, Msg>;

type BranchProps = Pick<Props, 'dispatch'> & {readonly branch: Branch; readonly testID: string};

/**
 * The button follows the state of the branch, not of its routes: DECLINED offers to connect again,
 * other states offer to add an operator. `update` handles both messages in the same way. A row's
 * key joins operator and counterparty, so one operator may appear twice with different
 * counterparties.
 */
const Operators = ({branch: {state, routes}, dispatch, testID}: BranchProps) => {
  const {styles} = useStyles(stylesheet);
  const isDeclined = state === 'DECLINED';
  return (
    <PageBlock title={t('branch.operators')}>
      <View style={styles.operators}>
        {routes.map((route, index) => (
          <BranchRoute
            key={`${route.operator.id} ${route.counterpartyId}`}
            route={route}
            onAccountPress={account => dispatch(msgs.openAccount(account))}
            testID={combineTestID(testID, 'Route', String(index))}
          />
        ))}
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t(isDeclined ? 'branch.connectAgain' : 'branch.addOperator')}
          onPress={() => dispatch(isDeclined ? openEdmConnect : makeAddEdmOperator())}
          prefixTestID={combineTestID(testID, 'AddOperator')}
        />
      </View>
    </PageBlock>
  );
};

/** One branch, with the connection state at each of its operators. */
const BranchMoreInfo = ({state, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  // `branch` can be undefined, for instance when a refresh no longer returns it. The header is
  // still drawn then, so the customer can leave the screen.
  const {branch, isDocumentsEnabled, supportEmail} = state;
  const testID = route.name;
  // The customer may have added an operator before coming back to this screen.
  useFocusedEffect(() => dispatch(refreshBranches), [dispatch]);
  // The back button returns to the list, and the cross on the right closes the list as well. The
  // text about documents appears only for a CONNECTED branch, and it mentions ordering a
  // reconciliation report only if the company can order documents in the app.
  return (
    <ModalContainer
      testID={testID}
      isBack
      onClosePress={() => dispatch(closeMoreInfo)}
      onExitFlowPress={() => dispatch(closeEdmStatuses)}
    >
      {branch ? (
        <ScrollView contentContainerStyle={styles.content}>
          <PageBlock style={styles.operators}>
            <BranchTopInfo {...branch} testID={testID} />
            {branch.state === 'CONNECTED' ? (
              <Typography.BodyM style={styles.quiet}>
                {t(isDocumentsEnabled ? 'branch.documents' : 'branch.documentsByEdm')}
              </Typography.BodyM>
            ) : null}
          </PageBlock>
          <Operators branch={branch} dispatch={dispatch} testID={testID} />
          <PageBlock>
            <LabeledValue
              label={t('branch.support')}
              value={supportEmail}
              onPress={() => dispatch(openSupportEmail)}
              testID={combineTestID(testID, 'Support')}
            />
          </PageBlock>
        </ScrollView>
      ) : null}
    </ModalContainer>
  );
};

/**
 * With the selector passed here, `state` in the screen is the selector's result, not the module's
 * whole state.
 */
export const BranchMoreInfoScreen = connectToRoute(moduleDefinition, BranchMoreInfo, getMoreInfoStateProps);

/**
 * `paddingBottom` takes precedence over `paddingVertical` at the bottom and adds the safe area's
 * inset, so the support block can be scrolled clear of the screen's edge.
 */
const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  content: {gap: paddings.x4, paddingVertical: paddings.x4, paddingBottom: paddings.x4 + insets.bottom},
  operators: {gap: paddings.x8},
  quiet: {color: colors.text.textSecondary},
}));
