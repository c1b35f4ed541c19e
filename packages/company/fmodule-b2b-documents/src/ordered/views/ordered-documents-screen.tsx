import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomBar,
  ButtonDefault,
  Loader,
  NativeRefreshControl,
  PageBlock,
  Typography,
  ZeroScreen,
} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {buildStringWithDotSeparator} from '@lmco/utils-b2b';
import {ScreenPlaceholder} from '@lmco/utils-b2b/views';
import {combineTestID} from '@lmco/utils-views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {memo} from 'react';
import {FlatList, View} from 'react-native';
import {DocumentsScreen} from '../../views/screen-parts';
import type {Msg} from '../messages';
import {
  closeOrderedDocuments,
  makeDownloadDocument,
  orderNewDocument,
  refreshRequests,
  reloadRequests,
} from '../messages';
import {moduleDefinition} from '../module';
import type {RequestDocument} from '../server';
import type {Data, State} from '../state';
import {getUICreatedDate, getUIRangeDate} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type Dispatch = (message: Msg) => void;

type RowProps = {
  readonly request: RequestDocument;
  readonly isLoading: boolean;
  readonly dispatch: Dispatch;
  readonly testID: string;
};

const RequestRow = memo(({request, isLoading, dispatch, testID}: RowProps) => {
  const {styles} = useStyles(stylesheet, {status: request.status});
  const {status, kpp, startsAt, endsAt, createdAt} = request;
  return (
    <PageBlock style={styles.row} testID={testID}>
      <View style={styles.texts}>
        <View style={styles.head}>
          <Typography.H5Bold style={styles.period}>{getUIRangeDate(startsAt, endsAt)}</Typography.H5Bold>
          <Typography.BodyMBold style={styles.status}>{t(`statuses.${status}.title`)}</Typography.BodyMBold>
        </View>
        {kpp ? (
          <Typography.BodyM style={styles.quiet}>
            {buildStringWithDotSeparator({prefix: t('kpp'), str: kpp})}
          </Typography.BodyM>
        ) : null}
        <Typography.BodyM style={styles.quiet}>{getUICreatedDate(createdAt)}</Typography.BodyM>
        {status === 'ERROR' ? <Typography.BodyM>{t('statuses.ERROR.message')}</Typography.BodyM> : null}
      </View>
      {status === 'DONE' ? (
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('document.download')}
          icon={{name: IconNames.generalDownload16}}
          isLoading={isLoading}
          onPress={() => dispatch(makeDownloadDocument(request))}
          prefixTestID={combineTestID(testID, 'Download')}
        />
      ) : null}
    </PageBlock>
  );
});

type ListProps = {
  readonly data: Data;
  readonly isRefreshing: boolean;
  readonly dispatch: Dispatch;
  readonly testID: string;
};

export const RequestsList = ({data, isRefreshing, dispatch, testID}: ListProps) => {
  const {styles} = useStyles(stylesheet, {status: undefined});
  const {documents, downloadableDocuments} = data;
  return (
    <>
      <FlatList
        data={documents}
        keyExtractor={({id}) => id}
        renderItem={({item}) => (
          <RequestRow
            request={item}
            isLoading={downloadableDocuments.has(item.id)}
            dispatch={dispatch}
            testID={combineTestID(testID, item.id)}
          />
        )}
        extraData={downloadableDocuments}
        contentContainerStyle={styles.list}
        refreshControl={
          <NativeRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshRequests)} />
        }
      />
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={t('orderDocument')}
            onPress={() => dispatch(orderNewDocument)}
            prefixTestID={combineTestID(testID, 'Order')}
          />
        </View>
      </BottomBar>
    </>
  );
};

export const LoadingRequests = () => {
  const {styles} = useStyles(stylesheet, {status: undefined});
  return (
    <View style={styles.loading}>
      <Loader size="m" loaderStyle="primary" />
    </View>
  );
};

type Props = BoundScreenProps<State, Msg, ScreenParams<'B2B_ORDERED_DOCUMENTS_MAIN_SCREEN'>>;

const Content = ({
  state,
  dispatch,
  testID,
}: Pick<Props, 'state' | 'dispatch'> & {readonly testID: string}) => {
  if (state.type === 'LOADING') return <LoadingRequests />;
  if (!state.data)
    return (
      <ScreenPlaceholder
        testID={testID}
        title={t('error.title')}
        message={t('error.message')}
        buttonText={t('error.button')}
        onButtonPress={() => dispatch(reloadRequests)}
      />
    );
  if (state.data.documents.length === 0)
    return (
      <ZeroScreen
        illustration={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        title={t('empty.title')}
        primaryButton={{
          title: t('empty.button'),
          onPress: () => dispatch(orderNewDocument),
          prefixTestID: combineTestID(testID, 'Order'),
        }}
      />
    );
  return (
    <RequestsList
      data={state.data}
      isRefreshing={state.type === 'REFRESHING'}
      dispatch={dispatch}
      testID={testID}
    />
  );
};

const OrderedDocuments = ({state, dispatch, route}: Props) => {
  // The customer may have ordered another report before coming back to this screen.
  useFocusedEffect(() => dispatch(refreshRequests), [dispatch]);
  return (
    <DocumentsScreen
      title={t('title')}
      companyId={route.params.flags.companyId}
      closeLabel={t('accessibility.close')}
      ground="grey"
      testID={route.name}
      onClosePress={() => dispatch(closeOrderedDocuments)}
    >
      <Content state={state} dispatch={dispatch} testID={route.name} />
    </DocumentsScreen>
  );
};

export const OrderedDocumentsScreen = connectToRoute(moduleDefinition, OrderedDocuments);

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  list: {flexGrow: 1, gap: paddings.x4, paddingVertical: paddings.x4},
  row: {gap: paddings.x8},
  texts: {gap: paddings.x2},
  head: {...components.rowAI, gap: paddings.x4},
  period: {flex: 1},
  quiet: {color: colors.text.textSecondary},
  status: {
    variants: {
      status: {
        CREATED: {color: colors.text.textSecondary},
        IN_PROGRESS: {color: colors.text.textSecondary},
        DONE: {color: colors.text.textPrimary},
        ERROR: {color: colors.text.textNegative},
      },
    },
  },
  loading: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  button: {flex: 1},
}));
