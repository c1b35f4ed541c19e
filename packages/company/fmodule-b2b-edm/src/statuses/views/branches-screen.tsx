/*
 * Shows a company's branches, or a skeleton, an error or an offer to connect in their place. The
 * type of the state and the presence of data pick the view, and the list stays visible during a
 * refresh. Focus, a pull and taps become messages for `update`, whose new state comes back as
 * props.
 */
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {NativeRefreshControl, ZeroScreen} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScreenPlaceholder} from '@lmco/utils-b2b/views';
import {combineTestID} from '@lmco/utils-views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {FlatList} from 'react-native';
import type {Msg} from '../messages';
import {
  closeEdmStatuses,
  makeOpenMoreInfo,
  openEdmConnect,
  refreshBranches,
  reloadStatuses,
} from '../messages';
import {moduleDefinition} from '../module';
import type {Branch, State} from '../state';
import {t} from '../texts';
import {BranchItem, LoadingBranches, ModalContainer} from './parts';

export {t} from '../texts';

type Dispatch = (message: Msg) => void;

type BranchesListProps = {
  readonly branches: readonly Branch[];
  readonly isRefreshing: boolean;
  readonly dispatch: Dispatch;
  readonly testID: string;
};

/**
 * The offer to connect is the list's own empty view, so pulling to refresh works there too. Row
 * keys join KPP and address because the KPP may be empty: two such branches at different addresses
 * still get different keys.
 */
export const BranchesList = ({branches, isRefreshing, dispatch, testID}: BranchesListProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <FlatList
      data={branches}
      keyExtractor={({kpp, address}) => `${kpp} ${address}`}
      renderItem={({item: {name, address, kpp, state}}) => (
        <BranchItem
          name={name}
          address={address}
          kpp={kpp}
          state={state}
          onMoreInfoPress={branch => dispatch(makeOpenMoreInfo(branch))}
          testID={combineTestID(testID, 'Branch', kpp)}
        />
      )}
      contentContainerStyle={styles.list}
      refreshControl={
        <NativeRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshBranches)} />
      }
      ListEmptyComponent={
        <ZeroScreen
          illustration={EIllustrations.IllustrationZeroScreenCompany}
          title={t('empty.title')}
          subtitle={t('empty.message')}
          primaryButton={{
            title: t('empty.button'),
            // Sent from the list, this message opens the connection for the company without naming
            // a branch.
            onPress: () => dispatch(openEdmConnect),
            prefixTestID: combineTestID(testID, 'Connect'),
          }}
        />
      }
    />
  );
};

type Props = BoundScreenProps<State, Msg>;

const Content = ({
  state,
  dispatch,
  testID,
}: Pick<Props, 'state' | 'dispatch'> & {readonly testID: string}) => {
  // LOADING has no data either, so it has to be checked before the error view below, which would
  // otherwise appear during the first load.
  if (state.type === 'LOADING') return <LoadingBranches testID={combineTestID(testID, 'Loading')} />;
  if (!state.data)
    return (
      <ScreenPlaceholder
        testID={combineTestID(testID, 'Error')}
        title={t('error.title')}
        message={t('error.message')}
        buttonText={t('error.button')}
        onButtonPress={() => dispatch(reloadStatuses)}
      />
    );
  // Only READY and REFRESHING get this far, so the branches are present, though there may be none
  // in the array.
  return (
    <BranchesList
      branches={state.data.branches}
      isRefreshing={state.type === 'REFRESHING'}
      dispatch={dispatch}
      testID={testID}
    />
  );
};

const Branches = ({state, dispatch, route}: Props) => {
  // The customer may have sent a request before coming back to this screen.
  useFocusedEffect(() => dispatch(refreshBranches), [dispatch]);
  // Without `isBack` and `onExitFlowPress` the header has a single close button.
  return (
    <ModalContainer testID={route.name} onClosePress={() => dispatch(closeEdmStatuses)}>
      <Content state={state} dispatch={dispatch} testID={route.name} />
    </ModalContainer>
  );
};

/**
 * No selector is passed, so the screen gets the whole state and can tell LOADING from
 * LOADING_ERROR.
 */
export const BranchesScreen = connectToRoute(moduleDefinition, Branches);

/**
 * `flexGrow` stretches the content to the height of the list when there are few or no rows, which
 * gives the empty view the whole area to lay itself out in.
 */
const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  list: {
    flexGrow: 1,
    gap: paddings.x4,
    paddingVertical: paddings.x4,
    paddingBottom: paddings.x4 + insets.bottom,
  },
}));
